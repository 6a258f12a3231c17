#pragma once

#include <string>

namespace platform {

/// Opens addresses in the user's browser or mail program.
class Links {
public:
    virtual ~Links() = default;

    /// False, with a line in the log, when the address is empty, is not http, https or mailto, or nothing opens it.
    bool open(const std::string& address);

private:
    virtual bool launch(const std::string& address) = 0;
};

Links& links();

} // namespace platform
