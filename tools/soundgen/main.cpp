#include "platform/wave_header.h"
#include "soundgen/render.h"

#include <fmt/format.h>

#include <filesystem>
#include <fstream>
#include <sstream>

namespace {

void convert(const std::string& soundfont, const std::string& scorePath, const std::filesystem::path& wavePath) {
    std::ostringstream text;
    if (!(text << std::ifstream(scorePath).rdbuf())) throw std::runtime_error("cannot read it");
    const Score score = parseScore(text.str());
    const std::vector<std::int16_t> samples = render(score, soundfont);
    const auto bytes = static_cast<std::uint32_t>(samples.size() * sizeof samples[0]);
    const WaveHeader header = WaveHeader::describe(score.stereo ? 2 : 1, sampleRate, bytes);

    std::filesystem::create_directories(std::filesystem::absolute(wavePath).parent_path());
    std::ofstream out(wavePath, std::ios::binary);
    out.write(reinterpret_cast<const char*>(&header), sizeof header);
    out.write(reinterpret_cast<const char*>(samples.data()), bytes);
    if (!out.flush()) throw std::runtime_error("cannot write " + wavePath.string());
}

} // namespace

int main(int argc, char** argv) {
    if (argc != 4) {
        fmt::print(stderr, "usage: soundgen SOUNDFONT SCORE WAVE\n");
        return 2;
    }
    try {
        convert(argv[1], argv[2], argv[3]);
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}: {}\n", argv[2], error.what());
        return 1;
    }
}
