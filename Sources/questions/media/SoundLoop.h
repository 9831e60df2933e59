#pragma once

#include <QIODevice>

#include <functional>
#include <memory>
#include <span>

struct OggOpusFile;

/// A sound of the program itself, in Opus, that is heard again and again without a gap. It is decoded while it plays,
/// so its length costs no memory. What reads media from strangers would cost much.
class SoundLoop
{
public:
    using Open = std::function<std::unique_ptr<QIODevice>()>;

    explicit SoundLoop(Open open) : m_open(std::move(open)) {}

    /// Goes to the beginning of the sound. False when it can't be decoded.
    bool begin();
    /// Fills in the samples that follow, for the left and the right ear in turn. It is silent after a failure.
    void next(std::span<float> samples);

private:
    struct Close {
        void operator()(OggOpusFile* track) const;
    };

    const Open m_open;
    std::unique_ptr<QIODevice> m_device;
    std::unique_ptr<OggOpusFile, Close> m_track;
};
