/*
 * Reads a device packet by packet, sends those of the sound track through the decoder and collects
 * its output as whole numbers.
 */
#include "questions/media/SoundSamples.h"

#include "questions/media/SoundDecoder.h"

std::vector<qint16> soundSamples(std::unique_ptr<QIODevice> device)
{
    const auto file = MediaFile::open(std::move(device));
    if (!file || !file->sound())
        return {};

    std::vector<qint16> samples;
    SoundDecoder decoder(*file, [&samples](qint64, std::span<const float> decoded) {
        // Clamped first, as louder samples would not fit 16 bits: 1.5 becomes 32,767.
        for (const float sample : decoded)
            samples.push_back(qint16(std::lround(std::clamp(sample, -1.0f, 1.0f) * 0x7FFF)));
    });
    if (!decoder.valid())
        return {};
    const Av<AVPacket> packet(av_packet_alloc());
    while (file->next(packet.get())) {
        if (packet->stream_index == file->sound()->index)
            decoder.decode(packet.get());
        av_packet_unref(packet.get());
    }
    // Hands out what decoder and resampler still hold.
    decoder.decode(nullptr);
    return samples;
}
