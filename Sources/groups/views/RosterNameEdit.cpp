/*
 * Holds one pending question for a name. begin() stores the callback, whose presence makes the
 * edit active; setDraft() follows the typing, and save() or cancel() empties the callback again.
 * Checks use the trimmed draft and compare names by their keys.
 */
#include "groups/views/RosterNameEdit.h"

#include "groups/DashboardRoster.h"

using namespace Qt::StringLiterals;
using Name = DashboardRoster::Name;

void RosterNameEdit::begin(const QString& title, const QString& draft, const QStringList& taken,
                           std::function<void(QString)> apply)
{
    m_title = title;
    m_draft = draft;
    m_taken.clear();
    for (const QString& name : taken)
        m_taken.append(Name::key(name));
    m_apply = std::move(apply);
    emit changed();
}

void RosterNameEdit::setDraft(const QString& draft)
{
    if (std::exchange(m_draft, draft) != draft)
        emit changed();
}

QString RosterNameEdit::name() const { return Name::trimmed(m_draft); }
bool RosterNameEdit::isTaken() const { return m_taken.contains(Name::key(name())); }
bool RosterNameEdit::fits() const { return Name::valid(name()) && !isTaken(); }
bool RosterNameEdit::warning() const { return !name().isEmpty() && !fits(); }

QString RosterNameEdit::hint() const
{
    if (isTaken())
        return u"Diese Bezeichnung ist schon vergeben."_s;
    return (warning() ? u"Bitte nutze bis zu %1 sichtbare Zeichen."_s : u"Bis zu %1 Zeichen"_s).arg(Name::limit);
}

void RosterNameEdit::save()
{
    if (!active() || !fits())
        return;
    // The callback is taken out first, so the edit is inactive when changed is emitted, and apply
    // may call begin() again without losing the new callback.
    const auto apply = std::exchange(m_apply, {});
    emit changed();
    apply(name());
}

void RosterNameEdit::cancel()
{
    m_apply = {};
    emit changed();
}
