#pragma once

#include "drafts/nearby/NearbyRadio.h"

#include <QDBusConnection>

class AvahiErrand;

/// A radio for the local network: labels are names of services there, which the system's Avahi announces and finds.
/// The service itself refuses every connection.
class NearbyBonjour : public NearbyRadio
{
public:
    explicit NearbyBonjour(QDBusConnection bus = QDBusConnection::systemBus());
    ~NearbyBonjour() override { stop(); }

    void advertise(const QString& label, Receive receive) override;
    void browse(const QSet<QString>& wanted, Receive receive) override;
    void stop() override;

private:
    const QDBusConnection m_bus;
    AvahiErrand* m_errand = nullptr; ///< the announcement or the search
};
