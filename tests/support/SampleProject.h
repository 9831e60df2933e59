/*
 * Builds questions and whole projects with far more in them than a kind needs. filledQuestion sets
 * fields of all kinds on one question, whatever its own kind is, and sampleProject spreads such
 * questions over a chain of connected stages. The ids of some parts are random, so two calls don't
 * give equal questions: compare one with its own copy instead.
 */
#pragma once

#include "model/CreatorProject.h"

/// A question of this kind with something in every list and every text that may be absent, so that its document shows
/// all members there are.
inline CreatorQuestion filledQuestion(const CreatorQuestionModule& kind)
{
    CreatorQuestion question(kind);
    question.setPrompt(QStringLiteral("Welche Stadt liegt an der Elbe, und wie groß ist sie?"));
    // Answers that the kind brought keep their number; only a kind without any gets two.
    if (question.answers.isEmpty())
        question.answers.resize(2);
    for (CreatorQuestion::Answer& answer : question.answers)
        answer.text = QStringLiteral("Dresden");
    question.setNoteText(QStringLiteral("Gehört zur Einheit über Flüsse."));
    question.learningAids.emplace();
    question.solution = {QStringLiteral("Dresden"), {{QUuid::createUuid(), QStringLiteral("Elbflorenz")}}};
    question.gaps = {{QUuid::createUuid(), 1, {QStringLiteral("Stadt"), {}}}};
    question.pairs.resize(1);
    question.estimates.resize(1);
    // Adds a first asset where there is none and drops none that the kind brought.
    question.visual.assets.resize(std::max<qsizetype>(1, question.visual.assets.size()));
    question.visual.addSpot({0.5, 0.25});
    question.visual.flagCode = QStringLiteral("DE");
    question.media.videoTempo = 120.5;
    const QUrl address(QStringLiteral("https://example.org/a"));
    question.media.libraryClip = QuizOpenClip{.page = address, .file = address, .duration = 3.25};
    // Replaces the whole activity, so it has to come before the group is added and the first item
    // is put into a group.
    question.activity = QuizActivityState::starter(QuizActivityKind::pairs);
    question.activity.addGroup();
    question.activity.items[0].group = question.activity.groups[0].id;
    question.numbers.slider = true;
    question.numbers.sliderStep = QStringLiteral("0,5");
    question.numbers.mathMode = QuizMathMode::safe;
    question.grid.helperLanguage = QuizGridState::Language::de;
    question.elements.toggle(QuizElement::rows().front().front());
    question.logic.rows.resize(1);
    question.anime.hit = QuizAnimeHit{.id = 7, .title = QStringLiteral("Ein Titel"), .year = 1998, .score = 8.5};
    // In UTC, so that the time zone of the computer doesn't matter.
    question.anime.retrieved = QDateTime(QDate(2024, 2, 29), QTime(12, 30), Qt::UTC);
    question.anime.songID = QStringLiteral("OP1");
    question.anime.previewSource = address;
    question.catalog.item = QuizCatalogItem{.id = QStringLiteral("Q1"), .page = address, .year = 1931, .minutes = 111};
    // The item has to be set first, as on the line above, before its cast can be reached.
    question.catalog.item->cast = {{QStringLiteral("Eine Schauspielerin"), QStringLiteral("Elsie")}};
    return question;
}

/// A tower of so many stages whose questions are of all kinds in turn.
inline CreatorProject sampleProject(int stages, int questions)
{
    CreatorProject project;
    project.name = QStringLiteral("Flüsse Europas");
    // Rows of 20 stages. The division is one of integers: stage 23 is at 3 * 260 = 780 and 1 * 130
    // = 130.
    for (int i = 0; i < stages; ++i)
        project.floors.append(ProjectFloor{.id = project.nextID++, .position = {i % 20 * 260.0, i / 20 * 130.0}});
    const auto& kinds = CreatorQuestionModule::allCases();
    // Stages and kinds each take turns: of three stages, the first gets questions 0, 3 and 6. With
    // questions there must be at least one stage, or the remainder divides by zero.
    for (int i = 0; i < questions; ++i) {
        // The same id as on the next line, which then counts on. Stages and questions share this
        // counter, so their ids never meet.
        project.floors[i % stages].members.append(project.nextID);
        project.questions[project.nextID++] = filledQuestion(kinds[i % kinds.size()]);
    }
    // These are ids and not indexes, and they fit as long as a new project counts from 1. Four
    // stages give 1 to 2, 2 to 3 and 3 to 4; a single one gives no connection.
    for (int i = 1; i < stages; ++i)
        project.sequence.connect({i, CreatorFloorSide::right}, {i + 1, CreatorFloorSide::left});
    return project;
}
