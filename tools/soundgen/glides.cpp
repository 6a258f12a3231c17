/*
 * Synthesises one gliding sound and mixes it into a recording. Each sample follows the sliding
 * pitch, is made as a tone, filtered noise or a voice, and is then shaped by the envelope and the
 * flutter. Loudness is known only when the whole glide has been made, so a second pass scales the
 * samples and adds them.
 */
#include "soundgen/render.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <random>

namespace {

constexpr double turn = 2 * std::numbers::pi;
/// About as loud as a firm note of an instrument.
constexpr double glideLoudness = 0.07;

/// The two resonances that make each vowel, for a throat of a kitten's size.
std::array<double, 2> resonancesOf(char vowel) {
    switch (vowel) {
    case 'a': return {1150, 1900};
    case 'e': return {750, 2700};
    case 'i': return {450, 3300};
    case 'o': return {720, 1200};
    case 'u': return {480, 950};
    default: return {320, 600}; // lips closed
    }
}

/// Moves through the values smoothly, and evenly to the ear.
template <class ValueAt>
double slide(std::size_t count, double progress, ValueAt valueAt) {
    // With values 300, 400 and 900, a progress of 0.75 gives place 1.5, half way from 400 to 900.
    // The exponent is then 0.5 and the result 600, the geometric mean. There must be at least one
    // value, and none may be zero.
    const double place = progress * static_cast<double>(count - 1);
    const auto index = static_cast<std::size_t>(place);
    const double from = valueAt(index);
    const double to = valueAt(std::min(index + 1, count - 1));
    return from * std::pow(to / from, (1 - std::cos((place - std::floor(place)) * turn / 2)) / 2);
}

class BandFilter {
public:
    double pass(double input, double frequency, double width) {
        // The tangent grows without bound towards half the sample rate, so the frequency is
        // capped. A smaller width rings longer and louder around it.
        const double g = std::tan(turn / 2 * std::min(frequency, 16000.0) / sampleRate);
        const double band = (bandState + g * (input - lowState)) / (1 + g * (g + width));
        bandState = 2 * band - bandState;
        lowState += 2 * g * band;
        return band;
    }

private:
    double bandState = 0;
    double lowState = 0;
};

double overtones(double phase, double pitch, double falloff) {
    double sum = 0;
    double strength = 1;
    // Overtones stop below 9000 Hz: a pitch of 3000 gets two, and one of 9000 or more is silent.
    for (int n = 1; n * pitch < 9000 && strength > 0.005; ++n, strength *= falloff)
        sum += strength * std::sin(n * phase);
    return sum;
}

double envelope(const Glide& glide, double progress) {
    const double attack = std::clamp(glide.attack, 0.002 / glide.length, 0.98);
    if (progress < attack) return std::pow(std::sin(progress / attack * turn / 4), 2);
    const double left = (1 - progress) / (1 - attack);
    // A voice holds full strength until left drops below 1 / 2.2, about 0.45, and then fades. The
    // others fall at once, to a quarter half way through.
    return glide.kind == Glide::Kind::Voice ? std::sin(std::min(left * 2.2, 1.0) * turn / 4) : left * left;
}

} // namespace

void playGlide(const Glide& glide, Recording& recording) {
    std::vector<double> samples(static_cast<std::size_t>(glide.length * sampleRate));
    // Seeded by the length, so the same glide gives the same noise each time.
    std::minstd_rand hiss(samples.size() + 1);
    std::array<BandFilter, 2> filters;
    double phase = 0;
    double energy = 1e-12;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const double progress = static_cast<double>(i) / static_cast<double>(samples.size());
        const double time = progress * glide.length;
        const double pitch = slide(glide.pitches.size(), progress, [&](std::size_t n) { return glide.pitches[n]; });
        const double noise = 2.0 * static_cast<double>(hiss()) / std::minstd_rand::max() - 1;
        double& sample = samples[i];
        // The phase is summed step by step, so the wave stays unbroken while the pitch moves.
        phase += turn * pitch / sampleRate;

        if (glide.kind == Glide::Kind::Tone) {
            sample = overtones(phase, pitch, std::min(glide.edge, 0.9));
        } else if (glide.kind == Glide::Kind::Noise) {
            const double width = 0.05 + 2 * glide.edge;
            sample = filters[1].pass(filters[0].pass(noise, pitch, width), pitch, width);
        } else {
            phase += turn * pitch / sampleRate * 0.012 * std::sin(turn * 7 * time);
            const double breath = overtones(phase, pitch, 0.72) + noise * glide.edge;
            sample = 0.5 * std::sin(phase);
            for (std::size_t k = 0; k < 2; ++k) {
                const auto resonance = [&](std::size_t n) { return resonancesOf(glide.vowels[n])[k]; };
                sample += 0.45 * filters[k].pass(breath, slide(glide.vowels.size(), progress, resonance), 0.25);
            }
        }
        // Measured before the envelope, so a slow attack or a flutter does not raise the gain.
        energy += sample * sample;
        sample *= envelope(glide, progress) * (0.55 + 0.45 * std::cos(turn * glide.flutter * time));
    }

    const double gain = glide.volume * glideLoudness / std::sqrt(energy / static_cast<double>(samples.size()));
    // Samples are added to what is there, so glides may overlap. The recording must already reach
    // to the end of this one.
    auto at = static_cast<std::size_t>(glide.start * sampleRate);
    for (const double sample : samples) {
        recording.left[at] += static_cast<float>(sample * gain);
        recording.right[at++] += static_cast<float>(sample * gain);
    }
}
