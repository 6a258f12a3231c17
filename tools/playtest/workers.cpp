/*
 * Spreads numbered tasks over forked processes and collects their answers in the order of the
 * tasks. Parent and child share a temporary file, which the child fills and the parent reads after
 * the child has ended.
 */
#include "playtest/workers.h"

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <iostream>
#include <map>
#include <system_error>
#include <thread>

namespace workers {
namespace {

struct Worker {
    int index;
    /// A file and not a pipe, so that a long answer never waits for its reader.
    std::FILE* answer;
};

[[noreturn]] void work(const Worker& worker, const std::function<std::string(int)>& task) {
    try {
        const std::string answer = task(worker.index);
        const bool written = std::fwrite(answer.data(), 1, answer.size(), worker.answer) == answer.size();
        // _exit skips destructors and the stdio buffers inherited from the parent, which would
        // otherwise be written twice. It does not flush the answer either, so that is done by
        // hand.
        _exit(written && std::fflush(worker.answer) == 0 ? 0 : 1);
    } catch (const std::exception& failure) {
        std::cerr << failure.what() << '\n';
        _exit(1);
    }
}

std::string readAll(std::FILE* file) {
    std::string text;
    // The file offset is shared across the fork, and the child's writing has left it at the end.
    std::rewind(file);
    for (int byte = std::fgetc(file); byte != EOF; byte = std::fgetc(file)) text += static_cast<char>(byte);
    return text;
}

[[noreturn]] void fail(const char* what) {
    throw std::system_error(errno, std::generic_category(), what);
}

} // namespace

int coreCount() {
    return std::max(static_cast<int>(std::thread::hardware_concurrency()), 1);
}

std::vector<std::optional<std::string>> run(int count, int jobs, const std::function<std::string(int)>& task) {
    std::vector<std::optional<std::string>> answers(count);
    std::map<pid_t, Worker> running;
    for (int next = 0; next < count || !running.empty();) {
        // At least one job is allowed, as with none the loop would wait for a child that was never
        // started.
        if (next < count && std::ssize(running) < std::max(jobs, 1)) {
            const Worker worker{next++, std::tmpfile()};
            const pid_t process = worker.answer ? fork() : -1;
            if (process < 0) fail("cannot start a worker");
            if (process == 0) work(worker, task);
            running.emplace(process, worker);
            continue;
        }
        int status = 0;
        const pid_t ended = wait(&status);
        if (ended < 0) fail("cannot wait for a worker");
        if (const auto worker = running.extract(ended)) {
            // A status of zero means a normal exit with code 0; a signal or a failed task leaves
            // the answer empty.
            if (status == 0) answers[worker.mapped().index] = readAll(worker.mapped().answer);
            std::fclose(worker.mapped().answer);
        }
    }
    return answers;
}

} // namespace workers
