#pragma once

#include <string>

/// Runs loopback_servers.py for as long as it exists.
class LoopbackServers {
public:
    LoopbackServers();
    ~LoopbackServers();
    LoopbackServers(const LoopbackServers&) = delete;
    LoopbackServers& operator=(const LoopbackServers&) = delete;
    /// Breaks every connection.
    void stop();

    /// An address under which every path is answered with this status and body.
    std::string answering(int status, const std::string& body = "") const;
    /// The same over TLS, with a certificate that nobody trusts.
    std::string untrusted(const std::string& body = "") const;
    /// An address that takes the connection and never answers.
    std::string silent() const;
    /// An address that refuses the connection.
    std::string closed() const;

    /// One of the files that the servers keep: "request", "mail" or "login". Empty if they have not written it.
    std::string kept(const std::string& name) const;
    std::string certificate() const { return folder + "/certificate.pem"; }

    int webPort = 0, securePort = 0, mailPort = 0, mailPortWithoutTls = 0, silentPort = 0, closedPort = 0;

private:
    std::string folder;
    int process = 0;
    int line = -1;
};
