#pragma once

#include <QByteArray>
#include <QString>

class QIODevice;

/// The SHA-256 of some bytes.
QByteArray sha256(QByteArrayView bytes);
/// The same as 64 lower-case hexadecimal digits.
QString sha256Text(QByteArrayView bytes);
/// That of all that can still be read; empty if the reading fails.
QString sha256Text(QIODevice& device);
bool isSha256Text(QStringView text);
