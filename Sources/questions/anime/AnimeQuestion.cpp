/*
 * Writes a chosen or typed title into a question and adjusts whatever depends on it. selectAnime
 * first compares the new choice with the stored one, then stores it, and then branches by kind:
 * estimates get a number as their value, while other kinds except group get the title as their
 * solution. Questions of other modules are left untouched.
 */
#include "questions/anime/AnimeQuestion.h"

#include "platform/Numbers.h"

namespace {

/// The title becomes the accepted text and the right choice.
void acceptTitle(CreatorQuestion& question, const QString& title, const std::optional<QuizAnimeHit>& hit)
{
    // The whole solution is replaced, so alternatives for an earlier title go too. The catalogue's
    // spelling is added only where it differs from the title.
    question.solution = {.primary = title};
    if (hit && !sameText(hit->title, title))
        question.solution.alternatives.append({.text = hit->title});

    auto& answers = question.answers;
    auto right = std::find_if(answers.begin(), answers.end(), [](const auto& answer) { return answer.correct; });
    // With no correct answer marked, the first empty one is filled; with neither, the choices stay
    // as they are.
    if (right == answers.end())
        right = std::find_if(answers.begin(), answers.end(), [](const auto& answer) { return answer.text.isEmpty(); });
    if (right == answers.end())
        return;
    right->text = title;
    for (auto answer = answers.begin(); answer != answers.end(); ++answer)
        answer->correct = answer == right;
}

QString estimateOf(QuizAnimeKind kind, const std::optional<QuizAnimeHit>& hit)
{
    if (kind == QuizAnimeKind::year)
        return hit && hit->year ? QString::number(*hit->year) : QString();
    return hit && hit->score ? numberText(*hit->score, 2, 2, Grouping::none) : QString();
}

} // namespace

void selectAnime(CreatorQuestion& question, const QString& title, QuizAnimeScope scope,
                 const std::optional<QuizAnimeHit>& hit, const QDateTime& now)
{
    const auto kind = question.module.as<QuizAnimeKind>();
    if (!kind)
        return;
    QuizAnimeState& anime = question.anime;
    // Must be worked out before the assignments below overwrite the old state. Two missing hits
    // count as the same, and two present ones are compared by id.
    const bool sameHit = anime.hit.has_value() == hit.has_value() && (!hit || anime.hit->id == hit->id);
    const bool changed = !sameHit || anime.scope != scope || !sameText(anime.name, title);
    anime.name = title;
    anime.scope = scope;
    anime.hit = hit;
    anime.retrieved = hit ? std::optional(now) : std::nullopt;

    if (estimate(*kind)) {
        anime.value = estimateOf(*kind, hit);
        return;
    }
    // A group question asks for the character's group, so the character's name is not its answer.
    // An unchanged choice keeps the author's edits to the solution.
    if (!changed || *kind == QuizAnimeKind::group)
        return;
    if (*kind == QuizAnimeKind::theme) {
        // The preview of another show's song goes; a clip of the author's own stays.
        if (anime.previewSource)
            question.media = {};
        anime.setSong({});
    }
    acceptTitle(question, title, hit);
}
