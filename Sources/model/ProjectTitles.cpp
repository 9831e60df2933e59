#include "model/ProjectTitles.h"

#include "platform/RecordTypes.h"

namespace {

QString key(StudioMode mode) { return QStringLiteral("projects.v1.") + records::textOf(mode); }

} // namespace

std::map<QUuid, QString> PreferenceTitles::entries(StudioMode mode) const
{
    const std::string stored = m_preferences->get<QString>(key(mode)).value_or(QString()).toStdString();
    return records::read<std::map<QUuid, QString>>(stored).value_or(std::map<QUuid, QString>());
}

void PreferenceTitles::record(StudioMode mode, const QUuid& id, const QString& name)
{
    const QString trimmed = name.trimmed();
    auto titles = entries(mode);
    titles[id] = trimmed.isEmpty() ? QStringLiteral("Unbenannt") : trimmed;
    m_preferences->set(key(mode), records::toQString(records::write(titles).value()));
}
