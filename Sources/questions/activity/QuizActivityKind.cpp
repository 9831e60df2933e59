#include "questions/activity/QuizActivityKind.h"

using namespace Qt::StringLiterals;

const KindInfo& info(QuizActivityKind kind)
{
    static const KindInfo table[] = {
        {u"list.number"_s, u"Bis zu zehn Elemente sortieren"_s},
        {u"trophy"_s, u"Top-Liste aus bis zu 30"_s},
        {u"point.topleft.down.to.point.bottomright.curvepath"_s, u"Paare mit Linien verbinden"_s},
        {u"square.grid.2x2"_s, u"Elemente in Gruppen ziehen"_s},
        {u"photo.stack"_s, u"Bildpaare finden"_s},
        {u"bitcoinsign.circle"_s, u"Coins vor der Antwort setzen"_s},
    };
    static_assert(std::size(table) == records::allCases<QuizActivityKind>.size());
    return table[std::size_t(kind)];
}

int itemLimit(QuizActivityKind kind) { return kind == QuizActivityKind::order ? 10 : 30; }

QString trialPrompt(QuizActivityKind kind, const QString& prompt)
{
    if (!prompt.trimmed().isEmpty())
        return prompt;
    switch (kind) {
    case QuizActivityKind::order: return u"Bringe die Elemente in die richtige Reihenfolge."_s;
    case QuizActivityKind::ranking: return u"Ordne die Elemente nach ihrem Rang."_s;
    case QuizActivityKind::pairs: return u"Verbinde die passenden Paare."_s;
    case QuizActivityKind::categories: return u"Ordne die Elemente den Kategorien zu."_s;
    case QuizActivityKind::pictures:
    case QuizActivityKind::risk: break;
    }
    return prompt;
}
