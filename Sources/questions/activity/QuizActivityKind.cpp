/*
 * Sets the limit of items for each kind and supplies a standard prompt where the author wrote
 * none.
 */
#include "questions/activity/QuizActivityKind.h"

using namespace Qt::StringLiterals;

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
    // Kinds without a standard prompt get their blank one back unchanged.
    return prompt;
}
