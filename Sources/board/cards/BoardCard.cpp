/*
 * Words a card's German labels from its own state; whatever isn't a question counts as a stage.
 */
#include "board/cards/BoardCard.h"

using namespace Qt::StringLiterals;

QString BoardCard::stageName() const { return world ? u"Checkpoint"_s : u"Etage"_s; }

QString BoardCard::name() const { return state.floor.isQuestion() ? u"Frage"_s : stageName(); }

QString BoardCard::toggleLabel() const { return name() + (opened ? u" schließen"_s : u" öffnen"_s); }

QString BoardCard::linkLabel() const
{
    if (!state.source)
        return u"Verbindung beginnen"_s;
    // The card where the connection began offers to cancel it.
    return state.source->floorID == state.floor.id ? u"Verbindung abbrechen"_s : u"Hier verbinden"_s;
}
