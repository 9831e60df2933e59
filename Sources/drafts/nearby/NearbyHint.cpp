/*
 * Makes labels from random UUIDs and checks those that come from others, with all times on one
 * clock that counts from boot.
 */
#include "drafts/nearby/NearbyHint.h"

#include <QUuid>

#include <ctime>

namespace {

QString labelOf(const QUuid& id) { return QStringLiteral("kv1-") + id.toString(QUuid::WithoutBraces); }

} // namespace

NearbyInstant nearbyNow()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

NearbyHint NearbyHint::fresh(NearbyInstant now) { return {labelOf(QUuid::createUuid()), now + lifetime}; }

std::optional<NearbyHint> NearbyHint::trusted(const QString& label, std::chrono::nanoseconds remaining,
                                              NearbyInstant now)
{
    // Skips the four characters of the prefix. Comparing with the rebuilt label then refuses a
    // wrong prefix, capitals or braces, which parsing alone might let through.
    const QUuid id(label.mid(4));
    const bool random = id.version() == QUuid::Random && id.variant() == QUuid::DCE;
    if (!random || label != labelOf(id) || remaining <= remaining.zero() || remaining > lifetime)
        return std::nullopt;
    return NearbyHint{label, now + remaining};
}
