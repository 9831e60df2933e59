/*
 * Hashes bytes in memory through libcrypto and a device through Qt, which reads it piece by piece,
 * so a large file needn't fit into memory. Both text forms have the same spelling, and
 * `isSha256Text` accepts just that.
 */
#include "platform/Digest.h"

#include "platform/Crypto.h"

#include <QCryptographicHash>

#include <algorithm>

QByteArray sha256(QByteArrayView bytes)
{
    // Processors have instructions for this, which Qt doesn't use.
    QByteArray digest(32, Qt::Uninitialized);
    EVP_Digest(bytes.data(), std::size_t(bytes.size()), reinterpret_cast<uchar*>(digest.data()), nullptr, EVP_sha256(),
               nullptr);
    return digest;
}

QString sha256Text(QByteArrayView bytes) { return QString::fromLatin1(sha256(bytes).toHex()); }

QString sha256Text(QIODevice& device)
{
    QCryptographicHash hash(QCryptographicHash::Sha256);
    return hash.addData(&device) ? QString::fromLatin1(hash.result().toHex()) : QString();
}

bool isSha256Text(QStringView text)
{
    // Upper-case digits are refused, so equal digests are also equal as text.
    return text.size() == 64 && std::all_of(text.begin(), text.end(), [](QChar c) {
               return (c >= u'0' && c <= u'9') || (c >= u'a' && c <= u'f');
           });
}
