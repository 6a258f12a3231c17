/*
 * Turns one score into one Ogg file, returning 2 for a wrong number of arguments and 1, with the
 * score's path and the reason, for a failure on the way.
 */
#include "soundgen/render.h"
#include "soundgen/vorbis_writer.h"

#include <fmt/format.h>

#include <filesystem>
#include <fstream>
#include <sstream>

namespace {

void convert(const std::string& soundfont, const std::string& scorePath, const std::filesystem::path& oggPath) {
    std::ostringstream text;
    // Inserting no characters sets the stream's fail state, so this catches an empty file as well
    // as one that cannot be opened.
    if (!(text << std::ifstream(scorePath).rdbuf())) throw std::runtime_error("cannot read it");
    const Score score = parseScore(text.str());
    const std::vector<std::int16_t> samples = render(score, soundfont);

    // Made absolute because a bare file name has no parent path to create.
    std::filesystem::create_directories(std::filesystem::absolute(oggPath).parent_path());
    std::ofstream out(oggPath, std::ios::binary);
    writeVorbis(out, samples, score.stereo ? 2 : 1, sampleRate);
    if (!out.flush()) throw std::runtime_error("cannot write " + oggPath.string());
}

} // namespace

int main(int argc, char** argv) {
    if (argc != 4) {
        fmt::print(stderr, "usage: soundgen SOUNDFONT SCORE OGG\n");
        return 2;
    }
    try {
        convert(argv[1], argv[2], argv[3]);
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}: {}\n", argv[2], error.what());
        return 1;
    }
}
