#include "shell/Shell.h"

void addShell(Container&) {}
