#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of questions that are answered by moving things.
enum class QuizActivityKind { order, ranking, pairs, categories, pictures, risk };

template <>
struct records::Names<QuizActivityKind> {
    static constexpr KindRow<QuizActivityKind> table[] = {
        {QuizActivityKind::order, "Reihenfolge", u"list.number", u"Bis zu zehn Elemente sortieren"},
        {QuizActivityKind::ranking, "Ranking", u"trophy", u"Top-Liste aus bis zu 30"},
        {QuizActivityKind::pairs, "Zuordnen", u"point.topleft.down.to.point.bottomright.curvepath",
         u"Paare mit Linien verbinden"},
        {QuizActivityKind::categories, "Kategorisieren", u"square.grid.2x2", u"Elemente in Gruppen ziehen"},
        {QuizActivityKind::pictures, "Visuell zuordnen", u"photo.stack", u"Bildpaare finden"},
        {QuizActivityKind::risk, "Risiko & Belohnung", u"bitcoinsign.circle", u"Coins vor der Antwort setzen"},
    };
};

/// The largest number of items that such a question may hold.
int itemLimit(QuizActivityKind kind);
/// What players are asked to do: the author's prompt, or a standard one where it is blank and the kind has
/// one.
QString trialPrompt(QuizActivityKind kind, const QString& prompt);
