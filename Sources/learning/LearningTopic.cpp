#include "learning/LearningTopic.h"

using namespace Qt::StringLiterals;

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
