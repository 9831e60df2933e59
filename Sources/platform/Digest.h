#pragma once

#include <QByteArrayView>
#include <QString>

/// The SHA-256 of some bytes as 64 lower-case hexadecimal digits.
QString sha256Text(QByteArrayView bytes);
bool isSha256Text(QStringView text);
