#include "soundgen/render.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace {

/// Room for the last notes to ring out.
constexpr double tailSeconds = 2.5;
/// Headroom, since the game plays several clips at once.
constexpr float highestPeak = 0.6f;
constexpr float silence = 0.004f;

float peakOf(const std::vector<float>& samples) {
    float peak = 0;
    for (const float sample : samples) peak = std::max(peak, std::abs(sample));
    return peak;
}

/// The root mean square of the loudest stretch, which is about what the ear takes for a short sound's loudness.
float loudnessOf(const std::vector<float>& samples, std::size_t stretch) {
    double sum = 0;
    double most = 0;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        sum += samples[i] * samples[i] - (i < stretch ? 0 : samples[i - stretch] * samples[i - stretch]);
        most = std::max(most, sum);
    }
    return static_cast<float>(std::sqrt(most / static_cast<double>(stretch)));
}

/// What rings on past the end is laid over the start, as it would be heard the second time round.
void foldIntoLoop(std::vector<float>& samples, std::size_t length) {
    for (std::size_t i = length; i < samples.size(); ++i) samples[i % length] += samples[i];
    samples.resize(length);
}

void trimTail(std::vector<float>& samples, std::size_t channels) {
    const float floor = peakOf(samples) * silence;
    while (samples.size() > channels && std::abs(samples.back()) <= floor) samples.resize(samples.size() - channels);
    const std::size_t fade = std::min(samples.size() / 4, channels * sampleRate / 20);
    for (std::size_t i = 0; i < fade; ++i)
        samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
}

} // namespace

std::vector<std::int16_t> render(const Score& score, const std::string& soundfont) {
    const auto frames = static_cast<std::size_t>((score.length + tailSeconds) * sampleRate);
    Recording recording{std::vector<float>(frames), std::vector<float>(frames)};
    playInstruments(score, soundfont, recording);
    for (const Glide& glide : score.glides) playGlide(glide, recording);

    const std::size_t channels = score.stereo ? 2 : 1;
    std::vector<float> samples(frames * channels);
    for (std::size_t i = 0; i < frames; ++i) {
        samples[i * channels] += recording.left[i];
        samples[i * channels + channels - 1] += recording.right[i];
    }
    if (score.loops)
        foldIntoLoop(samples, static_cast<std::size_t>(score.length * sampleRate) * channels);
    else
        trimTail(samples, channels);

    const float peak = peakOf(samples);
    if (peak < 1e-5f) throw std::runtime_error("the score is silent");
    const auto wanted = static_cast<float>(std::pow(10, score.level / 20));
    const float gain = std::min(wanted / loudnessOf(samples, channels * sampleRate / 10), highestPeak / peak);
    std::vector<std::int16_t> result(samples.size());
    std::ranges::transform(samples, result.begin(),
                           [&](float sample) { return static_cast<std::int16_t>(sample * gain * 32767); });
    return result;
}
