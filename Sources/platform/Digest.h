#pragma once

#include <QByteArrayView>
#include <QString>

class QIODevice;

/// The SHA-256 of some bytes as 64 lower-case hexadecimal digits.
QString sha256Text(QByteArrayView bytes);
/// That of all that can still be read; empty if the reading fails.
QString sha256Text(QIODevice& device);
bool isSha256Text(QStringView text);
