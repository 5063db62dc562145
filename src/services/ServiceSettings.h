#pragma once
#include <filesystem>

#include "words/AppConfigEvent.h"

// Reads where the outside services are. Without such a file, all of them are off. Pages count only when they
// begin with https://.
ServiceConfiguration readServiceSettings(const std::filesystem::path& file);
