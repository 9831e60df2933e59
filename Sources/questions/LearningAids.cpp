/*
 * Checks the aids that go with a task and describes their fields for storage. problem() goes from
 * text sizes to the number line and then to the second task, and stops at the first rule that is
 * broken, so a message says nothing about the later ones. The legacy flag passes down from there
 * to the line checks and drops some of them.
 */
#include "questions/LearningAids.h"

using namespace Qt::StringLiterals;

namespace {

constexpr qsizetype longestText = 2000; // in bytes of UTF-8

} // namespace

const records::Description<LearningAids>& LearningAids::description()
{
    static const records::Description<LearningAids> fields{
        records::field<&LearningAids::basics>("basics"),   records::field<&LearningAids::solution>("solution"),
        records::field<&LearningAids::probe>("probe"),     records::field<&LearningAids::expected>("expected"),
        records::field<&LearningAids::graphic>("graphic"), records::field<&LearningAids::start>("start"),
        records::field<&LearningAids::end>("end"),         records::field<&LearningAids::maximum>("maximum"),
    };
    return fields;
}

bool LearningAids::hasBasics() const { return !basics.trimmed().isEmpty(); }

bool LearningAids::hasSolution() const { return !solution.trimmed().isEmpty(); }

bool LearningAids::empty() const
{
    // The marks don't count, since they hold defaults even without a number line.
    return !hasBasics() && !hasSolution() && probe.isEmpty() && expected.isEmpty() && !graphic;
}

bool LearningAids::validLine(const QString& text, qsizetype limit, bool legacy)
{
    // Legacy texts skip this test alone; the ones below hold for them too.
    if (!legacy && (text.contains(QChar::LineSeparator) || text.contains(QChar::ParagraphSeparator)))
        return false;
    // Counts code points: an emoji outside the basic plane is one here but two in QString::size().
    return !text.trimmed().isEmpty() && text.toUcs4().size() <= limit && !hasInvisible(text);
}

bool LearningAids::validAnswer(const QString& answer, bool legacy)
{
    // Bytes are the tighter bound: 32 times "ä" takes 64 bytes and fits, 33 times doesn't, though
    // validLine would accept that many characters.
    return answer.toUtf8().size() <= longestAnswer && validLine(answer, longestAnswer, legacy);
}

std::optional<QString> LearningAids::problem(const QString& prompt, bool legacy) const
{
    if (basics.toUtf8().size() > longestText || solution.toUtf8().size() > longestText)
        return u"Kürze die Grundlagen oder den Lösungsweg auf jeweils 2.000 UTF-8-Bytes."_s;
    // The companion reads 32-bit numbers, also those of a line that isn't shown.
    if (!std::in_range<qint32>(start) || !std::in_range<qint32>(end) || !std::in_range<qint32>(maximum))
        return u"Die Werte des Zahlenstrahls liegen außerhalb des zulässigen Bereichs."_s;
    // The marks 0, 3 and 10 pass; a start equal to the end doesn't. The rule holds just while the
    // line is shown.
    if (graphic && !(0 <= start && start < end && end <= maximum && maximum <= 40))
        return u"Wähle einen Start vor dem Ziel und ein Ziel innerhalb des Zahlenstrahls."_s;
    // The second task and its answer go together. If one is filled in alone, the next check fails
    // on the blank other.
    if (probe.isEmpty() && expected.isEmpty())
        return std::nullopt;
    if (!validLine(probe, longestPrompt, legacy) || !validAnswer(expected, legacy))
        return u"Ergänze die Folgeaufgabe und eine kurze Antwort ohne Zeilenumbruch."_s;
    // Case and spacing don't make another task: " Was  ist 2+2?" equals "was ist 2+2?".
    if (!legacy && sameText(lowerCased(probe.simplified()), lowerCased(prompt.simplified())))
        return u"Verwende für die Probe eine andere Aufgabe."_s;
    return std::nullopt;
}
