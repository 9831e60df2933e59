/*
 * Turns a coordination draft into the texts and lists a panel shows, and the panel's choices into
 * a new draft. Each edit copies the held draft, changes the copy and hands it to write(), which
 * compares, stores and signals, so an edit that leaves the draft as it was tells nobody. A draft
 * set from outside raises changed() alone; an edit raises changed() and then edited().
 */
#include "chemistry/views/CoordinationController.h"

#include "chemistry/MoleculeTool.h"

using namespace Qt::StringLiterals;

void CoordinationController::setDraft(const CoordinationDraft& draft)
{
    // An equal draft ends here, so one that comes back after edited() raises no second changed().
    if (draft == m_draft)
        return;
    m_draft = draft;
    emit changed();
}

void CoordinationController::write(const CoordinationDraft& draft)
{
    // Compared here as well: setDraft() would return quietly for an equal draft, but edited()
    // would still go out.
    if (draft == m_draft)
        return;
    setDraft(draft);
    emit edited(draft);
}

QStringList CoordinationController::metals() const
{
    QStringList symbols;
    for (const auto& metal : CoordinationDraft::metals())
        symbols.append(records::toQString(metal.symbol));
    return symbols;
}

void CoordinationController::setMetal(const QString& metal)
{
    CoordinationDraft draft = m_draft;
    draft.setMetal(metal.toStdString());
    write(draft);
}

QList<int> CoordinationController::oxidations() const
{
    const auto options = m_draft.oxidationOptions();
    return {options.begin(), options.end()};
}

void CoordinationController::setOxidation(int oxidation)
{
    CoordinationDraft draft = m_draft;
    draft.setOxidation(oxidation);
    write(draft);
}

QStringList CoordinationController::geometries() const
{
    QStringList titles;
    for (const CoordinationGeometry geometry : records::allCases<CoordinationGeometry>)
        titles.append(title(geometry));
    return titles;
}

void CoordinationController::setGeometry(const QString& geometry)
{
    CoordinationDraft draft = m_draft;
    // Matches against the same title() that geometries() lists. A text that fits none leaves the
    // copy as it was, and write() then does nothing.
    for (const CoordinationGeometry one : records::allCases<CoordinationGeometry>)
        if (title(one) == geometry)
            draft.setGeometry(one);
    write(draft);
}

QVariantList CoordinationController::sites() const
{
    QVariantList sites;
    // The draft counts sites from 0, the texts from 1: a partner 2 reads "en ↔ 3".
    for (int i = 0; const std::string& ligand : m_draft.ligandsBySite()) {
        const auto partner = m_draft.partner(i++);
        const QString title = partner          ? u"en ↔ %1"_s.arg(*partner + 1)
                              : ligand.empty() ? u"Frei"_s
                                               : MoleculeTool::display(ligand);
        sites.append(QVariant::fromValue(CoordinationSite{title, !ligand.empty()}));
    }
    return sites;
}

QString CoordinationController::state() const
{
    return m_draft.validationIssue().value_or(u"Alle Plätze sind besetzt."_s);
}

QVariantList CoordinationController::ligands() const
{
    // "en" is left out because it needs a second site; bridgesFor() offers it together with that
    // site.
    QVariantList choices;
    for (const std::string_view ligand : CoordinationDraft::ligands())
        if (ligand != "en")
            choices.append(
                QVariant::fromValue(CoordinationChoice{MoleculeTool::display(ligand), records::toQString(ligand)}));
    return choices;
}

QVariantList CoordinationController::bridgesFor(int site) const
{
    QVariantList choices;
    const auto ligands = m_draft.ligandsBySite();
    // One choice for each possible partner. Partner 2 gives "Mit Platz 3", followed by the ligand
    // that would be replaced if one is there.
    for (const int partner : m_draft.partners(site)) {
        const std::string& there = ligands[std::size_t(partner)];
        const QString replaced = there.empty() ? QString() : u" · ersetzt "_s + MoleculeTool::display(there);
        choices.append(
            QVariant::fromValue(CoordinationChoice{u"Mit Platz %1"_s.arg(partner + 1) + replaced, u"en"_s, partner}));
    }
    return choices;
}

void CoordinationController::place(int site, const QString& ligand, int partner)
{
    CoordinationDraft draft = m_draft;
    // QML passes a plain number, so a negative one stands for no partner.
    draft.place(ligand.toStdString(), site, partner < 0 ? std::nullopt : std::optional(partner));
    write(draft);
}

void CoordinationController::free(int site)
{
    CoordinationDraft draft = m_draft;
    draft.remove(site);
    write(draft);
}
