/*
 * Takes a new question and fills it in field by field, mostly without asking whether its kind uses
 * them; the few kinds that need something else are told apart on the spot. The loops fill the rows
 * that the kind brought and add none, so an empty list stays empty. playableQuestion starts from
 * this result and exchanges what stands in for clip and pictures.
 */
#pragma once

#include "questions/CreatorQuestion.h"
#include "questions/media/QuizMediaSource.h"

/// A question of this kind as an author leaves it who filled in every field that a new one shows. "Elbe" is its answer,
/// or the first of those to choose from; 42 the number that is asked for, in a year 1998, in a rating 8,5.
inline CreatorQuestion readyQuestion(const CreatorQuestionModule& kind)
{
    // Counts from 1 for people: index 1 of the answers becomes "Fluss 2", next to "Elbe" at index
    // 0.
    const auto numbered = [](const char* text, qsizetype i) { return QStringLiteral("%1 %2").arg(text).arg(i + 1); };
    CreatorQuestion question(kind);

    // A kind that brings its own prompt keeps it.
    if (question.prompt().isEmpty())
        question.setPrompt(QStringLiteral("Welcher Fluss ist die Elbe?"));
    question.destination = QStringLiteral("Hamburg");
    question.source = QStringLiteral("Ein Buch über Flüsse");
    question.solution.primary = QStringLiteral("Elbe");
    if (kind == CreatorQuestionModule::cloze)
        question.toggleGap(4);

    // Fixed choices keep the texts they came with, but can still be marked as correct below.
    for (qsizetype i = 0; i < question.answers.size() && !kind.fixedChoices(); ++i)
        question.answers[i].text = i == 0 ? question.solution.primary : numbered("Fluss", i);
    // An overlay question gets two correct answers, all others one. The marks begin at index 0, so
    // "Elbe" is among them wherever the answers are free.
    const int correct = kind == QuizVisualKind::overlay ? 2 : 1;
    for (int i = 0; i < correct && i < question.answers.size(); ++i)
        question.answers[i].correct = true;

    for (QuizAsset& asset : question.visual.assets)
        asset.image = QImage(2, 2, QImage::Format_RGB32);
    question.visual.addSpot({0.25, 0.5});
    // No file is behind this source, only a duration, which leaves room for the range below. It is
    // shared as const, so nobody changes it through a question.
    QuizMediaSource media;
    media.duration = 60;
    question.media.source = std::make_shared<const QuizMediaSource>(std::move(media));
    question.media.range = {10, 5};

    for (qsizetype i = 0; i < question.pairs.size(); ++i) {
        question.pairs[i].term = numbered("Begriff", i);
        question.pairs[i].definition = numbered("Bedeutung", i);
    }
    QuizActivityState& activity = question.activity;
    for (auto* rows : {&activity.items, &activity.partners, &activity.groups})
        for (qsizetype i = 0; i < rows->size(); ++i)
            (*rows)[i].text = numbered("Eintrag", i);
    // Deals the items out to the groups in turn: with two groups, items 0, 1 and 2 go to groups 0,
    // 1 and 0. Without groups the loop must not start, as the remainder would divide by zero.
    for (qsizetype i = 0; i < activity.items.size() && !activity.groups.isEmpty(); ++i)
        activity.items[i].group = activity.groups[i % activity.groups.size()].id;

    const QString number = QStringLiteral("42");
    for (QuizEstimate& estimate : question.estimates) {
        estimate.prompt = QStringLiteral("Wie viele?");
        estimate.value = number;
    }
    question.numbers.estimate.value = question.numbers.manual = number;
    for (qsizetype i = 0; i < question.numbers.items.size(); ++i) {
        question.numbers.items[i].prompt = numbered("Stadt", i);
        // Counts from 0, unlike the prompts, so the values differ and rise with the rows.
        question.numbers.items[i].value = QString::number(i);
    }

    for (qsizetype i = 0; i < question.logic.rows.size(); ++i)
        question.logic.rows[i].text = numbered("Hinweis", i);
    question.logic.emojis = QStringLiteral("🌊🏞️");
    question.logic.testInput = QStringLiteral("Neu");
    // Done for each kind, so even a question without a grid needs one entry here.
    question.grid.entries.first().solution.primary = QStringLiteral("Elbe");
    question.elements.toggle(QuizElement::rows().front().front());

    question.anime.name = question.anime.romaji = question.catalog.title = question.catalog.role =
        QStringLiteral("Ein Name");
    // With a decimal comma, as a German author types it.
    question.anime.value = kind == QuizAnimeKind::score ? QStringLiteral("8,5") : QStringLiteral("1998");
    question.catalog.value = kind == QuizCatalogKind::runtime ? number : QStringLiteral("1998");
    return question;
}
