#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

#include <tl/expected.hpp>

/// Secrets that the desktop keeps for its user, under their password. It may have to ask for that first, and then a
/// call takes as long: so it belongs on the thread of a store.
namespace Keyring {

enum class Problem {
    absent, ///< this desktop keeps no secrets
    locked  ///< it does, but doesn't give them out now
};

/// Nothing where there is no secret of that name.
tl::expected<std::optional<QByteArray>, Problem> find(const QString& name);

/// Keeps a secret in place of one that had the same name. The title is for people who look through their keyring.
tl::expected<void, Problem> keep(const QString& name, const QString& title, const QByteArray& secret);

} // namespace Keyring
