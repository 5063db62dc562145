#include "engine/display/Texture.h"

Texture::~Texture() {
  if (handle && free) free(handle);
}
