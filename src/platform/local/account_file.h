#pragma once

#include "platform/database.h"

#include <memory>

namespace platform {

/// The one SQLite file in which the stand-ins for the social network and the backend keep everybody's accounts. It is
/// made at its first use, and only the user can read it, since it holds the token of the current login.
class AccountFile {
public:
    SqlResult run(std::string_view sql, const std::vector<SqlValue>& parameters = {});
    SqlResult transaction(const std::function<SqlResult()>& work);

private:
    Database& database();

    std::unique_ptr<Database> connection;
};

} // namespace platform
