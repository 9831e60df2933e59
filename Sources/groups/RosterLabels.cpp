/*
 * Fills in the German wording, the symbols and the colour for a kind of dashboard. The title of
 * the groups and the symbol come from `info`, the rest from the switch.
 */
#include "groups/RosterLabels.h"

using namespace Qt::StringLiterals;

RosterLabels::RosterLabels(DashboardKind kind) : groups(info(kind).groupTitle), symbol(info(kind).symbol)
{
    // `tint` has no initial value in the header, so each case has to set it; a text left out would
    // merely stay empty.
    switch (kind) {
    case DashboardKind::school:
        group = u"Klasse"_s;
        people = u"Lernende"_s;
        tint = ThemeColor::lagoon;
        prompt = u"Lege eine Klasse an und behalte im Blick, wer welche Aufgabe erledigt hat."_s;
        list = u"Klassenliste öffnen"_s;
        // Set for schools alone; the other kinds keep the header's false.
        countsOpen = true;
        tasks = u"Aufgaben"_s;
        tasksSymbol = u"checklist"_s;
        tasksPrompt = u"Weise ein Quiz zu, um offene Aufgaben pro Klasse zu verfolgen."_s;
        break;
    // Falls through to the club's wording, so labels made without an argument, as the default
    // constructor allows, are complete too.
    case DashboardKind::personal: // shows no groups
    case DashboardKind::club:
        group = u"Gruppe"_s;
        people = u"Mitglieder"_s;
        tint = ThemeColor::apricot;
        prompt = u"Lege eine Vereinsgruppe an und ordne ihr Projekte für den nächsten Quizabend zu."_s;
        list = u"Mitglieder verwalten"_s;
        tasks = u"Quizprogramm"_s;
        tasksSymbol = u"mic"_s;
        tasksPrompt = u"Plane den Quizabend und halte die Teilnahme pro Runde fest."_s;
        break;
    case DashboardKind::business:
        group = u"Team"_s;
        people = u"Mitarbeitende"_s;
        tint = ThemeColor::iris;
        prompt = u"Stelle dein Team zusammen und plane die nächsten Schulungen."_s;
        list = u"Team verwalten"_s;
        tasks = u"Schulungen"_s;
        tasksSymbol = u"chart.bar"_s;
        tasksPrompt = u"Ordne jedem Team seine Schulungen zu und verfolge die Abschlussquote."_s;
        break;
    }
}
