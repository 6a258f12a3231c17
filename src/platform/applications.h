#pragma once

#include <string>
#include <vector>

namespace platform {

/// The ids of the applications that the desktop's menu knows: the names of their entries, without ".desktop".
std::vector<std::string> installedApplications();

} // namespace platform
