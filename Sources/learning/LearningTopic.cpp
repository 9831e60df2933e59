/*
 * Builds the topics that a session can work on, and holds the table of aids. A topic from the
 * companion's list goes through listed, which picks the fixed fractions topic or fills the general
 * cards form. A learner's own task goes through personal, the one way here that sets the material.
 */
#include "learning/LearningTopic.h"

using namespace Qt::StringLiterals;

// The ids are what LearningGuidance::choices compares with the companion's, so a changed id would
// make that help disappear from the choices.
const QList<LearningTopic::Aid>& LearningTopic::aids()
{
    static const QList<Aid> aids{
        {u"graphic"_s, u"Zahlenstrahl"_s, u"ruler"_s},
        {u"solution"_s, u"Lösungsweg"_s, u"list.number"_s},
        {u"basics"_s, u"Grundlagen"_s, u"book"_s},
    };
    return aids;
}

LearningTopic LearningTopic::fractions()
{
    return {
        .id = u"de.mathematik.brueche"_s,
        .subject = u"Mathematik"_s,
        .title = u"Brüche addieren"_s,
        .instruction = u"Addiere die Brüche"_s,
        .answerLabel = u"Deine Antwort als Bruch oder Zahl"_s,
        .steps = {{u"expand"_s, u"Ergänze den Zähler"_s},
                  {u"retry"_s, u"Versuche die Rechnung noch einmal"_s},
                  {u"transfer"_s, u"Neue Zahlen, gleicher Rechenweg"_s}},
        .fields = {{u"expand"_s, u"Fehlender Zähler"_s}},
    };
}

// Material and fields stay empty here; unlike fractions, no step has its own label for the answer.
LearningTopic LearningTopic::cards(const QString& id, const QString& subject, const QString& title)
{
    return {
        .id = id,
        .subject = subject,
        .title = title,
        .instruction = u"Löse die Aufgabe"_s,
        .answerLabel = u"Deine Antwort als Zahl oder Bruch"_s,
        .steps = {{u"retry"_s, u"Versuche es noch einmal"_s}, {u"transfer"_s, u"Neue Aufgabe, gleicher Rechenweg"_s}},
    };
}

LearningTopic LearningTopic::listed(const QString& id, const QString& title)
{
    // For the id of fractions the listed title is ignored in favour of the topic's own texts.
    if (LearningTopic known = fractions(); id == known.id)
        return known;
    // "de.physik.geschwindigkeit" belongs to the subject "Physik".
    QStringList words = id.split(u'.', Qt::SkipEmptyParts).value(1).toLower().split(u' ');
    // The words are in lower case already, so "freier fall" becomes "Freier Fall". An id without a
    // second part gives one empty word and thus an empty subject.
    for (QString& word : words)
        word = word.left(1).toUpper() + word.mid(1);
    return cards(id, words.join(u' '), title);
}

// The title decides the subject as well: with one it is "Üben", without one "Eigene Aufgabe". A
// title that is given but empty still counts as given.
LearningTopic LearningTopic::personal(const LearningMaterial& material, const std::optional<QString>& title)
{
    constexpr qsizetype longestTitle = 48;
    return {
        .id = uuidText(material.id),
        .subject = title ? u"Üben"_s : u"Eigene Aufgabe"_s,
        .title = title ? *title : firstCharacters(material.prompt, longestTitle),
        .instruction = u"Löse die Aufgabe"_s,
        .answerLabel = u"Deine Kurzantwort"_s,
        .material = material,
        .steps = {{u"retry"_s, u"Noch ein Versuch"_s}, {u"transfer"_s, u"Neue Aufgabe"_s}},
    };
}
