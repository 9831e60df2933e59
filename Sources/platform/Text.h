#pragma once

#include <QString>
#include <QUuid>

/// Whether two texts are the same to a reader: canonically equivalent, however their accents are composed.
bool sameText(const QString& a, const QString& b);

/// The composed form, for texts that go into sets, maps and the scene core.
QString composed(const QString& text);

/// Without the marks above and below letters: é becomes e. A letter of its own, such as ø, stays. The result is
/// composed.
QString withoutAccents(const QString& text);

/// Without the characters that only guide the breaking of lines, as texts from office programs and web pages hold them:
/// nobody sees them, and nobody types them.
QString withoutBreakHints(const QString& text);

/// In the signs that keyboards have and without break hints, so that what was typed finds what was printed: ’ becomes '.
QString asTyped(const QString& text);

/// In lower case as a reader would write it: the sigma that ends a word is another than those before it.
QString lowerCased(const QString& text);

/// How many characters a person counts: an accented letter or a joined emoji is one.
qsizetype characterCount(const QString& text);

/// The first characters, as a person counts them.
QString firstCharacters(const QString& text, qsizetype count);

/// So much of a text, in one line, that its author recognises it: "Wie heißt der höchste Berg, der…".
QString beginningOf(const QString& text);

/// A random id for a row, a question or whatever else has to be told apart. Qt's own way takes fifty times as long, and
/// reading a large project makes a hundred thousand; where nobody may guess the id, that is the one to take.
QUuid newID();

/// Upper case, without braces: as it stands in documents, folder names and file names.
QString uuidText(const QUuid& id);

/// Reads such a text in either case; anything else (braces, missing dashes) gives a null UUID.
QUuid uuidFromText(QStringView text);

/// Whether a person who looks for `sought` finds this text: neither case nor accents keep it from being found.
bool findsText(const QString& text, const QString& sought);

/// Whether a text holds control or format characters.
bool hasInvisible(const QString& text);
