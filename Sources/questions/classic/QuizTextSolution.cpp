#include "questions/classic/QuizTextSolution.h"

#include "questions/classic/QuizTextRules.h"

bool QuizTextSolution::accepts(const QString& answer, const QuizTextRules& rules) const
{
    return rules.accepts(answer, primary)
           || std::any_of(alternatives.begin(), alternatives.end(),
                          [&](const Variant& variant) { return rules.accepts(answer, variant.text); });
}

void QuizTextSolution::addVariant()
{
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
