#pragma once

#include "dashboard/DashboardKind.h"

#include <QByteArray>

#include <map>
#include <span>

/// The board that a dashboard shows. Its stored text is also the name that people read.
enum class DashboardStudy { own, classroom, individual, journey };

template <>
struct records::Names<DashboardStudy> {
    static constexpr std::pair<DashboardStudy, std::string_view> table[] = {
        {DashboardStudy::own, "Mein Dashboard"},
        {DashboardStudy::classroom, "Klasse"},
        {DashboardStudy::individual, "Lernprofil"},
        {DashboardStudy::journey, "Lernen"},
    };
};

/// The boards that a kind of dashboard offers; it starts with the first.
std::span<const DashboardStudy> studies(DashboardKind kind);

/// The study chosen for each kind of dashboard, all in one document of the account's preferences.
class DashboardStudySelection
{
public:
    static QString key() { return QStringLiteral("dashboard.studies.v1"); }

    DashboardStudy current(const QByteArray& stored, DashboardKind kind) const;
    /// Gives the document to store. One that can't be read is left as it is: the choice is then kept here, for as long
    /// as that lasts.
    QByteArray select(DashboardStudy study, const QByteArray& stored, DashboardKind kind);

private:
    std::map<DashboardKind, DashboardStudy> m_unstored;
};
