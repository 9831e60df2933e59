/*
 * Finds the board to show for a kind of dashboard and records a new choice, in a document that
 * maps stored kind names to stored study names. The caller passes the document in and stores what
 * comes back. While it can't be read, choices live in m_unstored instead, where current looks for
 * them.
 */
#include "dashboard/DashboardStudy.h"

#include "platform/RecordTypes.h"

namespace {

using Stored = std::map<QString, QString>;

/// Nothing when the document is no such map.
std::optional<Stored> read(const QByteArray& document)
{
    if (document.isEmpty())
        return Stored();
    auto stored = records::read<Stored>(std::string_view(document));
    return stored ? std::optional(std::move(*stored)) : std::nullopt;
}

bool offers(DashboardKind kind, DashboardStudy study)
{
    const auto offered = studies(kind);
    return std::find(offered.begin(), offered.end(), study) != offered.end();
}

} // namespace

std::span<const DashboardStudy> studies(DashboardKind kind)
{
    using enum DashboardStudy;
    // Static, because the returned span only points at the array and has to outlive the call.
    static constexpr DashboardStudy personal[] = {own, journey};
    static constexpr DashboardStudy school[] = {own, classroom, individual};
    static constexpr DashboardStudy others[] = {own};
    switch (kind) {
    case DashboardKind::personal: return personal;
    case DashboardKind::school: return school;
    case DashboardKind::club:
    case DashboardKind::business: break;
    }
    return others;
}

DashboardStudy DashboardStudySelection::current(const QByteArray& document, DashboardKind kind) const
{
    const auto stored = read(document);
    if (!stored) {
        const auto unstored = m_unstored.find(kind);
        return unstored == m_unstored.end() ? DashboardStudy::own : unstored->second;
    }
    const auto found = stored->find(records::textOf(kind));
    const auto study =
        found == stored->end() ? std::nullopt : records::named<DashboardStudy>(found->second.toStdString());
    // An unknown name, or a board that this kind doesn't offer, falls back to own: "Klasse" stored
    // for a personal dashboard gives own.
    return study && offers(kind, *study) ? *study : DashboardStudy::own;
}

QByteArray DashboardStudySelection::select(DashboardStudy study, const QByteArray& document, DashboardKind kind)
{
    if (!offers(kind, study))
        return document;
    auto stored = read(document);
    if (!stored) {
        m_unstored[kind] = study;
        return document;
    }
    // The readable document now holds the choice. A leftover here would come back if the document
    // became unreadable later.
    m_unstored.erase(kind);
    (*stored)[records::textOf(kind)] = records::textOf(study);
    return QByteArray::fromStdString(records::write(*stored).value());
}
