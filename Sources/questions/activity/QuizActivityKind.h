#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of questions that are answered by moving things.
enum class QuizActivityKind { order, ranking, pairs, categories, pictures, risk };

template <>
struct records::Names<QuizActivityKind> {
    static constexpr std::pair<QuizActivityKind, std::string_view> table[] = {
        {QuizActivityKind::order, "Reihenfolge"},
        {QuizActivityKind::ranking, "Ranking"},
        {QuizActivityKind::pairs, "Zuordnen"},
        {QuizActivityKind::categories, "Kategorisieren"},
        {QuizActivityKind::pictures, "Visuell zuordnen"},
        {QuizActivityKind::risk, "Risiko & Belohnung"},
    };
};

const KindInfo& info(QuizActivityKind kind);
/// The largest number of items that such a question may hold.
int itemLimit(QuizActivityKind kind);
/// What players are asked to do: the author's prompt, or a standard one where it is blank and the kind has
/// one.
QString trialPrompt(QuizActivityKind kind, const QString& prompt);
