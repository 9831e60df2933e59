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

struct ReleaseSecret {
    void operator()(SecretValue* secret) const { secret_value_unref(secret); }
};
using Secret = std::unique_ptr<SecretValue, ReleaseSecret>;

} // namespace

tl::expected<std::optional<QByteArray>, Keyring::Problem> Keyring::find(const QString& name)
{
    GError* error = nullptr;
    GList* const found = secret_password_search_sync(schema(), SECRET_SEARCH_UNLOCK, nullptr, &error, "name",
                                                     ours(name).constData(), nullptr);
    if (error)
        return problem(error);
    if (!found)
        return std::nullopt;
    // What the user hasn't unlocked is found too, but tells nothing.
    const Secret secret(
        secret_retrievable_retrieve_secret_sync(static_cast<SecretRetrievable*>(found->data), nullptr, nullptr));
    g_list_free_full(found, g_object_unref);
    if (!secret)
        return tl::unexpected(Problem::locked);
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
