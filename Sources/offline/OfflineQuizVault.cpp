/*
 * Turns a quiz or a piece of an assignment into one sealed file and back. A quiz becomes a CBOR
 * map of its document and media, then encrypt() puts magic and nonce before the encrypted bytes
 * and the tag behind them; opening goes the same way backwards, through decrypt() and decode().
 * The magic and the caller's context aren't secret but go into the tag, so a file opens only under
 * the kind, key and context it was sealed with. Sealing may have a key made, opening doesn't.
 */
#include "offline/OfflineQuizVault.h"

#include "platform/Crypto.h"

#include <QCborMap>
#include <QCborValue>

using Files = OfflineQuizContent::Files;

namespace {

// A sealed file: what it is, a nonce, the encrypted content, a tag.
const QByteArray learning = QByteArrayLiteral("KVL\x01"), assignment = QByteArrayLiteral("KVA\x01");
constexpr int nonceSize = 12, tagSize = 16;
// 4 + 12 + 16 = 32 bytes, a file with empty content. maxFileSize allows the same 32 on top of the
// content, so a change to the layout concerns both.
constexpr qsizetype smallestFile = 4 + nonceSize + tagSize;

/// A file of a later form, which only a later release opens.
bool isNewer(const QByteArray& sealed, const QByteArray& magic)
{
    // The last byte of the magic is the version. After KVL, a 2 is newer than the 1 here, while a
    // 0 or a missing byte isn't. Without uchar, versions from 128 could count as negative.
    const qsizetype version = magic.size() - 1;
    return sealed.startsWith(magic.first(version)) && sealed.size() > version
           && uchar(sealed[version]) > uchar(magic[version]);
}

const QString documentKey = QStringLiteral("document"), mediaKey = QStringLiteral("media");

QCborMap cborOf(const Files& files)
{
    QCborMap map;
    for (const auto& [name, bytes] : files)
        map.insert(name, bytes);
    return map;
}

std::optional<Files> filesOf(const QCborValue& value)
{
    // A missing entry comes as an undefined value, which toMap() would turn into an empty map, as
    // if there were no media.
    if (!value.isMap())
        return std::nullopt;
    Files files;
    for (const auto& [name, bytes] : value.toMap()) {
        if (!name.isString() || !bytes.isByteArray())
            return std::nullopt;
        files.emplace(name.toString(), bytes.toByteArray());
    }
    return files;
}

const uchar* data(QByteArrayView bytes) { return reinterpret_cast<const uchar*>(bytes.data()); }
uchar* data(QByteArray& bytes, qsizetype from) { return reinterpret_cast<uchar*>(bytes.data()) + from; }

/// AES-256-GCM, with what a file is bound to.
class Cipher
{
public:
    Cipher(bool encrypts, const QByteArray& key, const uchar* nonce, const QByteArray& bound)
    {
        int ignored = 0;
        // Each step runs only if those before it worked. Without a place to write to, the update
        // encrypts nothing and only takes the bound bytes into the tag.
        m_sound = m_context
                  && EVP_CipherInit_ex(m_context.get(), EVP_aes_256_gcm(), nullptr, data(key), nonce, encrypts) == 1
                  && EVP_CipherUpdate(m_context.get(), nullptr, &ignored, data(bound), int(bound.size())) == 1;
    }

    bool update(uchar* into, QByteArrayView from)
    {
        int written = 0;
        m_sound = m_sound && EVP_CipherUpdate(m_context.get(), into, &written, data(from), int(from.size())) == 1;
        return m_sound;
    }
    /// Gives the tag of what was encrypted.
    bool finish(uchar* tag)
    {
        // GCM has its tag only once the encryption is ended, so end() goes first.
        return end() && EVP_CIPHER_CTX_ctrl(m_context.get(), EVP_CTRL_GCM_GET_TAG, tagSize, tag) == 1;
    }
    /// Whether what was decrypted is what was encrypted once.
    bool check(QByteArray tag)
    {
        // Here the expected tag goes in first, as end() compares it and fails where the file, the
        // magic or the context differs.
        return EVP_CIPHER_CTX_ctrl(m_context.get(), EVP_CTRL_GCM_SET_TAG, tagSize, tag.data()) == 1 && end();
    }

private:
    bool end()
    {
        uchar nothing[EVP_MAX_BLOCK_LENGTH];
        int ignored = 0;
        return m_sound && EVP_CipherFinal_ex(m_context.get(), nothing, &ignored) == 1;
    }

    struct Free {
        void operator()(EVP_CIPHER_CTX* context) const { EVP_CIPHER_CTX_free(context); }
    };
    const std::unique_ptr<EVP_CIPHER_CTX, Free> m_context{EVP_CIPHER_CTX_new()};
    bool m_sound = false;
};

} // namespace

OfflineResult<QByteArray> OfflineQuizVault::seal(const OfflineQuizContent& content, const OfflineQuizID& copy) const
{
    if (const auto valid = content.validate(copy); !valid)
        return refused(valid.error());
    QCborMap map;
    map.insert(documentKey, content.document);
    map.insert(mediaKey, cborOf(content.media));
    return encrypt(map.toCborValue().toCbor(), copy.account, learning, copy.context());
}

OfflineResult<OfflineQuizContent> OfflineQuizVault::open(const QByteArray& sealed, const OfflineQuizID& copy) const
{
    auto content = decode(sealed, copy);
    if (!content)
        return content;
    const auto valid = content->validate(copy);
    if (valid)
        return content;
    // Content that decrypts but isn't valid counts as a broken package, except where its form is
    // newer: that error goes through, so that it can be told apart.
    const bool newer = valid.error() == OfflineProblem(FileProblem::newer);
    return newer ? refused(valid.error()) : refused(OfflineQuizError::invalidPackage);
}

OfflineResult<std::optional<OfflineQuizContent>> OfflineQuizVault::existingQuiz(const QByteArray& sealed,
                                                                                const OfflineQuizID& copy) const
{
    // Has to come before the next check, to which a later version would be some other file and so
    // give nothing.
    if (isNewer(sealed, learning))
        return refused(FileProblem::newer);
    if (!sealed.startsWith(learning) || sealed.size() < smallestFile || sealed.size() > maxFileSize)
        return std::nullopt;
    auto content = decode(sealed, copy);
    if (!content)
        return refused(content.error());
    return std::move(*content);
}

OfflineResult<OfflineQuizContent> OfflineQuizVault::decode(const QByteArray& sealed, const OfflineQuizID& copy) const
{
    const auto bytes = decrypt(sealed, copy.account, learning, copy.context());
    if (!bytes)
        return refused(bytes.error());
    // Bytes that aren't CBOR, or aren't a map, give an empty map here, and the checks below refuse
    // that.
    const QCborMap map = QCborValue::fromCbor(*bytes).toMap();
    auto media = filesOf(map.value(mediaKey));
    if (!media || !map.value(documentKey).isByteArray())
        return refused(OfflineQuizError::invalidPackage);
    return OfflineQuizContent{map.value(documentKey).toByteArray(), std::move(*media)};
}

OfflineResult<QByteArray> OfflineQuizVault::sealAssignment(QByteArrayView content, const QUuid& account,
                                                           const QByteArray& context) const
{
    return encrypt(content, account, assignment, context);
}

OfflineResult<QByteArray> OfflineQuizVault::openAssignment(const QByteArray& sealed, const QUuid& account,
                                                           const QByteArray& context) const
{
    return decrypt(sealed, account, assignment, context);
}

QByteArray OfflineQuizVault::packed(const Files& files) { return cborOf(files).toCborValue().toCbor(); }

std::optional<Files> OfflineQuizVault::unpacked(const QByteArray& bytes)
{
    return filesOf(QCborValue::fromCbor(bytes));
}

OfflineResult<QByteArray> OfflineQuizVault::key(const QUuid& account, bool create) const
{
    auto key = m_keys->key(account, create);
    // The cipher reads 32 bytes from the key whatever its size, so a shorter one would have it
    // read past the end.
    if (key && key->size() != OfflineQuizKeys::length)
        return refused(OfflineQuizError::keyUnavailable);
    return key;
}

OfflineResult<QByteArray> OfflineQuizVault::encrypt(QByteArrayView content, const QUuid& account,
                                                    const QByteArray& magic, const QByteArray& context) const
{
    if (content.size() > maxContent)
        return refused(OfflineQuizError::invalidDocument);
    // Comes after the size check, so content that is refused for its size doesn't have a key made.
    const auto key = this->key(account, true);
    if (!key)
        return refused(key.error());

    // For 100 bytes of content it is 132 long: magic from 0, nonce from 4, body from 16, tag from
    // 116. Each part is written below, so it needn't be cleared first.
    QByteArray sealed(smallestFile + content.size(), Qt::Uninitialized);
    std::copy(magic.begin(), magic.end(), sealed.begin());
    uchar* const nonce = data(sealed, magic.size());
    uchar* const body = nonce + nonceSize;
    // A new one for each file: under GCM, two files with the same key and nonce would give away
    // how their contents differ.
    if (RAND_bytes(nonce, nonceSize) != 1)
        return refused(OfflineQuizError::invalidPackage);
    Cipher cipher(true, *key, nonce, magic + context);
    if (!cipher.update(body, content) || !cipher.finish(body + content.size()))
        return refused(OfflineQuizError::invalidPackage);
    return sealed;
}

OfflineResult<QByteArray> OfflineQuizVault::decrypt(const QByteArray& sealed, const QUuid& account,
                                                    const QByteArray& magic, const QByteArray& context) const
{
    if (isNewer(sealed, magic))
        return refused(FileProblem::newer);
    if (sealed.size() > maxFileSize || !sealed.startsWith(magic))
        return refused(OfflineQuizError::invalidPackage);
    // Doesn't ask for a new key: one made now couldn't open what was sealed before.
    const auto key = this->key(account, false);
    if (!key)
        return refused(key.error());
    if (sealed.size() < smallestFile)
        return refused(OfflineQuizError::invalidPackage);

    // Of 132 bytes, the first cut leaves 116 and the second the 100 of the content. A file below
    // 32 bytes would have too little to cut, hence the check above.
    const QByteArrayView body = QByteArrayView(sealed).sliced(magic.size() + nonceSize).chopped(tagSize);
    QByteArray content(body.size(), Qt::Uninitialized);
    Cipher cipher(false, *key, data(sealed) + magic.size(), magic + context);
    // The content is written before the tag is checked, so it may leave this method only once
    // check() agrees.
    if (!cipher.update(data(content, 0), body) || !cipher.check(sealed.last(tagSize)))
        return refused(OfflineQuizError::invalidPackage);
    return content;
}
