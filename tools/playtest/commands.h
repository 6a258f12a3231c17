#pragma once

#include "playtest/script.h"

#include <string>
#include <string_view>
#include <vector>

class Driver;

/// One command of the script language.
struct Command {
    /// As in "level N [MAP]": the lower-case words name the command, the others are its arguments, optional in
    /// brackets. Where several commands fit a line, the one with the longest name has it.
    std::string_view usage;
    std::string_view meaning;
    void (*run)(Driver& game, const Arguments& arguments);
};

using Commands = std::vector<Command>;

namespace commands {

void run(Driver& game, const std::vector<std::string>& words);
/// A line for each command.
std::string help();

// Each family has a file of its own, and a place in the list in commands.cpp.
Commands ofMachine();
Commands ofPlay();
Commands ofBoard();
Commands ofOlderModes();
Commands ofAccount();
Commands ofChecking();

} // namespace commands
