#pragma once

#include <QIODevice>

#include <memory>
#include <vector>

/// A whole sound, decoded to 16 bits for the left ear and 16 for the right, 48,000 times a second: for short ones that
/// are played again and again. Empty when it can't be decoded.
std::vector<qint16> soundSamples(std::unique_ptr<QIODevice> device);
