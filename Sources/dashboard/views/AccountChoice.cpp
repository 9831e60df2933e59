/*
 * Ties one preference to a property. Reads go straight to the account's preferences and fall back
 * on m_initial, whose type decides how the value is read and written; no copy is kept here.
 */
#include "dashboard/views/AccountChoice.h"

void AccountChoice::setDashboard(DashboardState* dashboard)
{
    if (m_dashboard == dashboard)
        return;
    // Has to come before m_dashboard is replaced, or changes in the old account would still arrive
    // here.
    if (m_dashboard)
        m_dashboard->workspace().preferences->disconnect(this);
    m_dashboard = dashboard;
    if (dashboard)
        connect(dashboard->workspace().preferences.get(), &Preferences::changed, this, [this](const QString& key) {
            // m_key is compared when the signal comes, so a later key needs no new connection.
            if (key == m_key)
                emit changed();
        });
    emit changed();
}

QVariant AccountChoice::value() const
{
    if (!m_dashboard)
        return m_initial;
    const Preferences& preferences = *m_dashboard->workspace().preferences;
    const auto stored = [&]<class Type>(Type) { return QVariant::fromValue(preferences.get<Type>(m_key).value_or(m_initial.value<Type>())); };
    switch (m_initial.typeId()) {
    case QMetaType::Bool: return stored(bool());
    // An int initial is read as 64 bits, as setValue() writes it.
    case QMetaType::Int: return stored(qint64());
    case QMetaType::Double: return stored(double());
    case QMetaType::QString: return stored(QString());
    default: return m_initial;
    }
}

// changed() is not emitted here but by the handler from setDashboard().
void AccountChoice::setValue(const QVariant& value)
{
    if (!m_dashboard)
        return;
    Preferences& preferences = *m_dashboard->workspace().preferences;
    switch (m_initial.typeId()) {
    case QMetaType::Bool: preferences.set(m_key, value.toBool()); break;
    case QMetaType::Int: preferences.set(m_key, value.toLongLong()); break;
    case QMetaType::Double: preferences.set(m_key, value.toDouble()); break;
    case QMetaType::QString: preferences.set(m_key, value.toString()); break;
    default: break;
    }
}
