#pragma once

#include <QByteArray>

#include <optional>

/// The public key that this build takes for that of its makers.
QByteArray releaseKey();

/// What a signed document says, if it is signed with the private half of this key. Its first line is the Ed25519
/// signature, in Base64, of all that follows.
std::optional<QByteArray> signedContent(const QByteArray& document, const QByteArray& key);
