/*
 * Gives each kind of dashboard its German titles and its symbol from one table, which is built on
 * the first call.
 */
#include "dashboard/DashboardKind.h"

using namespace Qt::StringLiterals;

const DashboardKindInfo& info(DashboardKind kind)
{
    static const DashboardKindInfo table[] = {
        {u"Privat"_s, u"Profil"_s, u"person"_s},
        {u"Schule"_s, u"Klassen"_s, u"graduationcap"_s},
        {u"Verein"_s, u"Vereinsgruppen"_s, u"person.3"_s},
        {u"Unternehmen"_s, u"Teams"_s, u"building.2"_s},
    };
    // Rows follow the enum's order, so club, number 2, finds "Verein"; this line checks only their
    // count.
    static_assert(std::size(table) == records::allCases<DashboardKind>.size());
    return table[std::size_t(kind)];
}
