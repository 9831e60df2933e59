#include "platform/Keyring.h"

// The headers of GLib use a word that means something else to Qt.
#pragma push_macro("signals")
#undef signals
#include <libsecret/secret.h>
#pragma pop_macro("signals")

#include <memory>

namespace {

/// Secrets are looked for by their name alone: while GNOME's keyring is locked it knows nothing of schemas.
const SecretSchema* schema()
{
    static const SecretSchema schema = {
        TAVVEL_IDENTIFIER, SECRET_SCHEMA_DONT_MATCH_NAME, {{"name", SECRET_SCHEMA_ATTRIBUTE_STRING}, {nullptr, {}}}};
    return &schema;
}

/// Other programs keep secrets there too.
QByteArray ours(const QString& name) { return TAVVEL_IDENTIFIER "/" + name.toUtf8(); }

/// Why a call has failed. A keyring that is there says so itself, or its user has put off the password.
tl::unexpected<Keyring::Problem> problem(GError* error)
{
    const bool answered = error->domain == SECRET_ERROR || g_error_matches(error, G_IO_ERROR, G_IO_ERROR_DBUS_ERROR)
                          || g_error_matches(error, G_IO_ERROR, G_IO_ERROR_CANCELLED);
    g_error_free(error);
    return tl::unexpected(answered ? Keyring::Problem::locked : Keyring::Problem::absent);
}

/// One that stays locked looks as if it weren't there, until it is looked for without its secret.
bool isThere(const QString& name)
{
    GList* const found = secret_password_search_sync(schema(), SECRET_SEARCH_NONE, nullptr, nullptr, "name",
                                                     ours(name).constData(), nullptr);
    g_list_free_full(found, g_object_unref);
    return found;
}

struct ReleaseSecret {
    void operator()(SecretValue* secret) const { secret_value_unref(secret); }
};
using Secret = std::unique_ptr<SecretValue, ReleaseSecret>;

} // namespace

tl::expected<std::optional<QByteArray>, Keyring::Problem> Keyring::find(const QString& name)
{
    GError* error = nullptr;
    const Secret secret(
        secret_password_lookup_binary_sync(schema(), nullptr, &error, "name", ours(name).constData(), nullptr));
    if (error)
        return problem(error);
    if (!secret && isThere(name))
        return tl::unexpected(Problem::locked);
    if (!secret)
        return std::nullopt;
    gsize size = 0;
    const gchar* const bytes = secret_value_get(secret.get(), &size);
    return QByteArray(bytes, qsizetype(size));
}

tl::expected<void, Keyring::Problem> Keyring::keep(const QString& name, const QString& title, const QByteArray& secret)
{
    GError* error = nullptr;
    const Secret value(secret_value_new(secret.constData(), secret.size(), "application/octet-stream"));
    secret_password_store_binary_sync(schema(), SECRET_COLLECTION_DEFAULT, title.toUtf8().constData(), value.get(),
                                      nullptr, &error, "name", ours(name).constData(), nullptr);
    return error ? problem(error) : tl::expected<void, Problem>();
}
