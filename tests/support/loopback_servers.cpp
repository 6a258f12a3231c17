/*
 * Starts a Python script that serves web and mail on loopback ports, and hands out addresses on
 * them. The constructor runs the script with a socket as its input and output and reads from it
 * one line with six port numbers. After that the two sides share a folder: the reply body is
 * written there for the script, and what the script keeps is read from there. Closing the socket
 * is the signal to end.
 */
#include "support/loopback_servers.h"

#include "platform/files.h"
#include "platform/headless/headless_machine.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fmt/format.h>
#include <spawn.h>
#include <stdexcept>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>

LoopbackServers::LoopbackServers() : folder(platform::HeadlessMachine::current().home() + "/servers") {
    std::filesystem::create_directories(folder);
    // Keeps clients that heed proxy variables from sending these requests to a proxy. The 1
    // overwrites a value that is already set.
    setenv("no_proxy", "127.0.0.1,localhost", 1);

    // One socket is the script's input and output, so the script ends with this process however that ends.
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0) throw std::runtime_error("no socket pair");
    line = ends[0];
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    // The copies made by dup2 do not inherit the close-on-exec flag, so the script keeps these two
    // and loses the original ends.
    for (const int stream : {STDIN_FILENO, STDOUT_FILENO}) posix_spawn_file_actions_adddup2(&actions, ends[1], stream);
    std::string python = "/usr/bin/python3", script = "tests/support/loopback_servers.py";
    char* const arguments[] = {python.data(), script.data(), folder.data(), nullptr};
    posix_spawn(&process, python.c_str(), &actions, nullptr, arguments, environ);
    posix_spawn_file_actions_destroy(&actions);
    // With this end still open here, the read below would wait forever if the script died before
    // it wrote its line.
    close(ends[1]);

    std::string ports;
    for (char next = 0; read(line, &next, 1) == 1 && next != '\n';) ports += next;
    // The order of the ports is agreed with the script. A script that ended early leaves fewer
    // than six numbers.
    if (std::sscanf(ports.c_str(), "%d %d %d %d %d %d", &webPort, &securePort, &mailPort, &mailPortWithoutTls,
                    &silentPort, &closedPort) != 6)
        throw std::runtime_error(script + " did not start; it needs python3-aiosmtpd and openssl");
}

LoopbackServers::~LoopbackServers() {
    stop();
}

void LoopbackServers::stop() {
    if (line < 0) return;
    // Closing comes first, because the script runs until its input ends and waitpid would
    // otherwise not return. Setting the line to -1 lets the destructor call this again after an
    // explicit stop.
    close(std::exchange(line, -1));
    waitpid(process, nullptr, 0);
}

std::string LoopbackServers::answering(int status, const std::string& body) const {
    // There is one reply file for all addresses, so a later call also changes the body behind an
    // address given out before. The status is part of the path.
    platform::files().write(folder + "/reply", body);
    return fmt::format("http://127.0.0.1:{}/{}", webPort, status);
}

std::string LoopbackServers::untrusted(const std::string& body) const {
    answering(200, body);
    return fmt::format("https://127.0.0.1:{}/200", securePort);
}

std::string LoopbackServers::silent() const {
    return fmt::format("http://127.0.0.1:{}", silentPort);
}

std::string LoopbackServers::closed() const {
    return fmt::format("http://127.0.0.1:{}", closedPort);
}

std::string LoopbackServers::kept(const std::string& name) const {
    return platform::readWholeFile(folder + "/" + name).value_or("");
}
