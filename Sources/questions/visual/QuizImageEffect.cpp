/*
 * Copies the list of all effects and takes out at most one, for the pixel and blur kinds; others
 * get the full list, `none` included.
 */
#include "questions/visual/QuizImageEffect.h"

std::vector<QuizImageEffect> effects(QuizVisualKind kind)
{
    const auto& all = records::allCases<QuizImageEffect>;
    std::vector<QuizImageEffect> offered(all.begin(), all.end());
    if (kind == QuizVisualKind::pixel)
        std::erase(offered, QuizImageEffect::pixel);
    if (kind == QuizVisualKind::blur)
        std::erase(offered, QuizImageEffect::blur);
    return offered;
}
