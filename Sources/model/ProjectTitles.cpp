/*
 * Keeps the titles of each mode as one serialized map under one preferences key. To record a
 * title, the whole map is read, one entry is set and all of it is written back; `joined` goes
 * along with each access to merge differing versions.
 */
#include "model/ProjectTitles.h"

#include "platform/Joined.h"
#include "platform/RecordTypes.h"

namespace {

using Titles = std::map<QUuid, QString>;

// For tower this is "projects.v1.Brindor": another text for a mode would leave its titles behind.
QString key(StudioMode mode) { return QStringLiteral("projects.v1.") + records::textOf(mode); }

Titles read(const QString& stored) { return records::read<Titles>(stored.toStdString()).value_or(Titles()); }
QString written(const Titles& titles) { return records::toQString(records::write(titles).value()); }

QString joined(const QString& before, const QString& here, const QString& there)
{
    return written(joinedMap(read(before), read(here), read(there)));
}

} // namespace

std::map<QUuid, QString> PreferenceTitles::entries(StudioMode mode) const
{
    return read(m_preferences->get(key(mode), joined).value_or(QString()));
}

void PreferenceTitles::record(StudioMode mode, const QUuid& id, const QString& name)
{
    const QString trimmed = name.trimmed();
    auto titles = entries(mode);
    titles[id] = trimmed.isEmpty() ? QStringLiteral("Unbenannt") : trimmed;
    m_preferences->set(key(mode), written(titles), joined);
}
