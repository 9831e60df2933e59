/*
 * Gives out the content of a signed document only after its signature has been verified.
 * signedContent() parts the document at its first line break, decodes what comes before it and has
 * isSigned() check it against the rest. Whatever goes wrong, the caller gets the same empty
 * result.
 */
#include "app/installation/StudioSignature.h"

#include "platform/Crypto.h"

#include <memory>

namespace {

bool isSigned(const QByteArray& content, const QByteArray& signature, const QByteArray& key)
{
    const auto bytes = [](const QByteArray& array) { return reinterpret_cast<const unsigned char*>(array.data()); };
    // A key of the wrong length gives null here, and the document then counts as unsigned.
    const std::unique_ptr<EVP_PKEY, void (*)(EVP_PKEY*)> signer(
        EVP_PKEY_new_raw_public_key(EVP_PKEY_ED25519, nullptr, bytes(key), std::size_t(key.size())), EVP_PKEY_free);
    const std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    // Failures can be 0 or negative, so nothing but 1 is accepted.
    return signer && context && EVP_DigestVerifyInit(context.get(), nullptr, nullptr, nullptr, signer.get()) == 1
           && EVP_DigestVerify(context.get(), bytes(signature), std::size_t(signature.size()), bytes(content),
                               std::size_t(content.size()))
                  == 1;
}

} // namespace

QByteArray releaseKey() { return QByteArray::fromBase64(TAVVEL_PUBLIC_KEY); }

std::optional<QByteArray> signedContent(const QByteArray& document, const QByteArray& key)
{
    const qsizetype line = document.indexOf('\n');
    // Without a line break `line` is -1, which first() doesn't allow. It takes 0 bytes instead,
    // and the test below refuses the document.
    const auto signature = QByteArray::fromBase64Encoding(document.first(std::max<qsizetype>(line, 0)),
                                                          QByteArray::AbortOnBase64DecodingErrors);
    const QByteArray content = document.mid(line + 1);
    if (line < 0 || !signature || !isSigned(content, *signature, key))
        return std::nullopt;
    return content;
}
