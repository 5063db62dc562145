#ifdef __SANITIZE_ADDRESS__
// A graphics driver keeps some memory until the program ends. Once it is unloaded nothing points there any
// more, and the leak sanitizer reports it. So here no library is ever unloaded.
extern "C" int dlclose(void*) {
  return 0;
}
#endif
