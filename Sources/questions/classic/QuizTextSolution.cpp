/*
 * Gathers the primary text and its alternatives into one list of comparable spellings, against
 * which the text rules check an answer. The rules are already applied in that list, so it has to
 * be built anew when they change.
 */
#include "questions/classic/QuizTextSolution.h"

bool QuizTextSolution::accepts(const QString& answer, const QuizTextRules& rules) const
{
    return rules.accepts(answer, spellings(rules));
}

std::vector<quiz_rules::ComparableText> QuizTextSolution::spellings(const QuizTextRules& rules) const
{
    // The primary text always comes first, so the list is never empty, even without alternatives.
    std::vector<quiz_rules::ComparableText> spellings{rules.comparable(primary)};
    for (const Variant& variant : alternatives)
        spellings.push_back(rules.comparable(variant.text));
    return spellings;
}

void QuizTextSolution::addVariant()
{
    // At the limit the call does nothing. A new variant starts with an empty text, which
    // QuizGap::valid() refuses until it is filled in.
    if (alternatives.size() < variantLimit)
        alternatives.append(Variant());
}

const records::Description<QuizTextSolution::Variant>& QuizTextSolution::Variant::description()
{
    static const records::Description<Variant> fields{
        records::field<&Variant::id>("id"),
        records::field<&Variant::text>("text"),
    };
    return fields;
}

const records::Description<QuizTextSolution>& QuizTextSolution::description()
{
    static const records::Description<QuizTextSolution> fields{
        records::field<&QuizTextSolution::primary>("primary"),
        records::field<&QuizTextSolution::alternatives>("alternatives"),
    };
    return fields;
}
