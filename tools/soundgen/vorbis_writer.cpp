/*
 * Encodes 16-bit samples as Vorbis and writes them to a stream in Ogg pages. The samples go in by
 * portions; the encoder hands back blocks when it has enough, each block becomes packets, and the
 * packets are gathered into pages. The headers are written on construction, and a last empty
 * portion must follow the sound to close the file.
 */
#include "soundgen/vorbis_writer.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <stdexcept>

namespace {

/// From 0 to 1; this is about 160 kbit/s in stereo.
constexpr float quality = 0.5f;
constexpr std::size_t framesAtOnce = 4096;

class Encoder {
public:
    Encoder(std::ostream& file, int channels, int rate) : out(file) {
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, channels, rate, quality) != 0) throw std::runtime_error("cannot encode it");
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        ogg_stream_init(&stream, 1);

        vorbis_comment noComment{};
        ogg_packet headers[3];
        vorbis_analysis_headerout(&state, &noComment, &headers[0], &headers[1], &headers[2]);
        for (ogg_packet& header : headers) ogg_stream_packetin(&stream, &header);
        // The sound must begin on a page of its own.
        writePages(ogg_stream_flush);
    }

    ~Encoder() {
        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_info_clear(&info);
    }

    /// No samples end the file.
    void add(std::span<const std::int16_t> samples) {
        // Counted per channel. A count of zero tells the library that the sound is over.
        const int frames = int(samples.size()) / info.channels;
        float** planes = vorbis_analysis_buffer(&state, frames);
        // Takes the channels apart: in stereo, sample 5 goes to plane 1 at position 2.
        for (std::size_t i = 0; i < samples.size(); ++i)
            planes[i % info.channels][i / info.channels] = float(samples[i]) / 32768;
        vorbis_analysis_wrote(&state, frames);

        // A portion may complete no block or several, as the encoder holds samples back until it
        // has enough.
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet);) ogg_stream_packetin(&stream, &packet);
            writePages(ogg_stream_pageout);
        }
    }

private:
    // The function passed in decides when a page is due: ogg_stream_pageout waits until one is
    // full or the stream ends, while ogg_stream_flush gives out whatever is there.
    void writePages(int (*take)(ogg_stream_state*, ogg_page*)) {
        for (ogg_page page; take(&stream, &page);) {
            out.write(reinterpret_cast<const char*>(page.header), page.header_len);
            out.write(reinterpret_cast<const char*>(page.body), page.body_len);
        }
    }

    std::ostream& out;
    vorbis_info info;
    vorbis_dsp_state state;
    vorbis_block block;
    ogg_stream_state stream;
};

} // namespace

void writeVorbis(std::ostream& out, std::span<const std::int16_t> samples, int channels, int rate) {
    Encoder encoder(out, channels, rate);
    while (!samples.empty()) {
        // A multiple of the channel count, so that a portion does not split a frame.
        const std::size_t count = std::min(samples.size(), framesAtOnce * channels);
        encoder.add(samples.first(count));
        samples = samples.subspan(count);
    }
    // Brings out the samples still held back and marks the last packet as the end.
    encoder.add({});
}
