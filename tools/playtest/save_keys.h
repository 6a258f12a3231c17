#pragma once

#include <string>

/// Fails the script for a key that no saved game has, since a misspelt one would read as 0 for ever.
void requireSaveKey(const std::string& key);
