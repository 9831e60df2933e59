#pragma once

#include "questions/CreatorQuestion.h"

#include <QRandomGenerator>

// What a question takes from a catalogue.

/// Fills a question of the catalogue kinds from the chosen entry. The `results` it was chosen from give wrong answers.
void selectCatalogItem(CreatorQuestion& question, const QuizCatalogItem& item, QuizCatalogScope scope,
                       const QList<QuizCatalogItem>& results);

/// Makes these names the accepted answers: the first one is the right choice, and none of them stays a wrong one.
void setCatalogSolution(CreatorQuestion& question, const QList<QString>& names);

/// Puts what the catalogue has to offer into the wrong answers that are still empty.
void suggestCatalogChoices(CreatorQuestion& question, QRandomGenerator& random = *QRandomGenerator::system());
