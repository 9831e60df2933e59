#include "platform/Keyring.h"

// The headers of GLib use a word that means something else to Qt.
#pragma push_macro("signals")
#undef signals
#include <libsecret/secret.h>
#pragma pop_macro("signals")

#include <memory>

namespace {

const SecretSchema* schema()
{
    static const SecretSchema schema = {
        TAVVEL_IDENTIFIER, SECRET_SCHEMA_NONE, {{"name", SECRET_SCHEMA_ATTRIBUTE_STRING}, {nullptr, {}}}};
    return &schema;
}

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
    const Secret secret(
        secret_password_lookup_binary_sync(schema(), nullptr, &error, "name", name.toUtf8().constData(), nullptr));
    if (error)
        return problem(error);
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
                                      nullptr, &error, "name", name.toUtf8().constData(), nullptr);
    return error ? problem(error) : tl::expected<void, Problem>();
}
