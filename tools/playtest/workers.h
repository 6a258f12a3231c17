#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

/// The game is one per process, so several levels are played at once in several processes.
namespace workers {

int coreCount();

/// Runs `task(0)` to `task(count - 1)`, each in a process of its own and `jobs` at a time, and gives their answers in
/// order. A task that crashes or throws has none. Call it before any game or machine exists.
std::vector<std::optional<std::string>> run(int count, int jobs, const std::function<std::string(int)>& task);

} // namespace workers
