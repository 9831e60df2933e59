/*
 * Turns a solution word into a puzzle, enciphered or with its letters shuffled, and judges a
 * player's reply. Both kinds go through transform(), which hands the text to the scene core and
 * turns its codes into issues. The seed matters to the anagram, where 0 would keep the letters in
 * order, so both randomSeed() and the reading of a record keep it from being 0.
 */
#include "questions/logic/QuizCipherState.h"

#include "questions/classic/QuizTextRules.h"
#include "SceneCore/brindor_scene.h"

#include <limits>

using namespace Qt::StringLiterals;

namespace {

using Issue = QuizCipherState::Issue;

// The modes of the scene core; the first four are the methods' own numbers.
constexpr quint32 caesar = quint32(QuizCipherMethod::caesar);
// One past atbash, which is 3. A method added to the enum would take this number, so it has to
// move along.
constexpr quint32 shuffled = 4;

constexpr quint32 inOrder = 0; // the seed that shuffles nothing

tl::expected<QString, Issue> transform(const QString& text, quint32 mode, qint64 steps, quint32 seed)
{
    // The limit counts bytes of the text as given, before break hints are dropped: 96 composed
    // umlauts of two bytes each just fit.
    if (text.toUtf8().size() > 192)
        return tl::unexpected(Issue::tooLong);
    const QByteArray utf8 = composed(withoutBreakHints(text)).toUtf8();
    // The clamp comes before the cast, as a negative number would otherwise turn into a huge
    // unsigned one.
    std::array<char, 1024> output{};
    const qint32 length = bre_cipher(utf8.constData(), utf8.size(), mode, quint32(std::clamp<qint64>(steps, 0, 255)),
                                     seed, output.data(), output.size());
    switch (length) {
    case -3: return tl::unexpected(Issue::identical);
    case -2: return tl::unexpected(Issue::tooLong);
    default: break;
    }
    // A positive result is the number of bytes written to output. Zero and the remaining negative
    // codes count as invalid.
    if (length <= 0)
        return tl::unexpected(Issue::invalid);
    return QString::fromUtf8(output.data(), length);
}

} // namespace

QString title(QuizCipherMethod method)
{
    switch (method) {
    case QuizCipherMethod::caesar: return u"Caesar"_s;
    case QuizCipherMethod::morse: return u"Morse"_s;
    case QuizCipherMethod::binary: return u"Binär"_s;
    case QuizCipherMethod::atbash: break;
    }
    return u"Atbash"_s;
}

const QuizCipherHelp& help(QuizCipherMethod method)
{
    // The rows stand in the order of the enum, whose number is the index; a new method needs its
    // row here.
    static const QuizCipherHelp table[] = {
        {u"Drehe alle Buchstaben gleich viele Schritte zurück."_s, u"Ein Schritt macht aus B ein A und aus A ein Z."_s},
        {u"Jede Gruppe steht für einen Buchstaben."_s, u"Punkt und Strich (· −) ergeben ein A."_s},
        {u"Acht Bits bilden einen Buchstaben."_s, u"01000001 steht im ASCII-Alphabet für A."_s},
        {u"Spiegle das Alphabet."_s, u"A und Z tauschen die Plätze, B und Y ebenfalls."_s},
    };
    return table[int(method)];
}

tl::expected<QString, Issue> QuizCipherState::puzzle(const QString& word, bool anagram) const
{
    return transform(word, anagram ? shuffled : quint32(method), shift, seed);
}

QString QuizCipherState::heading(bool anagram) const
{
    if (anagram)
        return u"Buchstabensalat"_s;
    const bool tellsShift = method == QuizCipherMethod::caesar && showShift;
    return title(method) + (tellsShift ? u" · Verschiebung +"_s + QString::number(shift) : QString());
}

QString QuizCipherState::spelled(const QString& puzzle)
{
    QStringList letters;
    for (const QString& letter : puzzle.split(u' ')) {
        // Splitting at an empty string gives single characters. Thus ".- -" becomes "Punkt Strich,
        // Strich", while other signs are kept, so that "01" becomes "0 1".
        QStringList signs = letter.split(QString(), Qt::SkipEmptyParts);
        signs.replaceInStrings(u"."_s, u"Punkt"_s).replaceInStrings(u"-"_s, u"Strich"_s);
        letters.append(signs.join(u' '));
    }
    return letters.join(u", "_s);
}

bool QuizCipherState::accepts(const QString& reply, const QString& word, bool anagram)
{
    if (!anagram)
        return QuizTextRules().accepts(reply, word);
    // Word and reply both pass through the core unshuffled, so that they are compared in the same
    // form. If the word itself gives an issue, no reply is accepted.
    const auto expected = transform(word, shuffled, 1, inOrder);
    return expected && expected == transform(reply, shuffled, 1, inOrder);
}

void QuizCipherState::mix(const QString& word, const QString& avoided, QRandomGenerator& random)
{
    // The tries are limited because a short word may have no other arrangement; the last seed then
    // stays. An issue also differs from the avoided text and ends the loop at once.
    for (int attempt = 0; attempt < 16; ++attempt) {
        seed = randomSeed(random);
        if (puzzle(word, true) != avoided)
            return;
    }
}

QString QuizCipherState::rewind(const QString& text, qint64 steps)
{
    // Going back is going on by the rest of the alphabet: for 3 steps back it is 23 forward, which
    // takes D past Z to A. An issue gives an empty text.
    return steps <= 0 ? text : transform(text, caesar, 26 - steps, inOrder).value_or(QString());
}

quint32 QuizCipherState::randomSeed(QRandomGenerator& random)
{
    // bounded() leaves out its upper limit, so the sum runs from 1 to the largest quint32 and
    // can't overflow to 0.
    return 1 + random.bounded(std::numeric_limits<quint32>::max());
}

void records::Codec<QuizCipherMethod>::read(const Value& value, QuizCipherMethod& into, Reader& reader)
{
    quint8 number = 0;
    reader.read(value, number);
    // The bound is the last method of the enum and has to follow when one is added after it.
    if (number > quint8(QuizCipherMethod::atbash))
        reader.refuse("no such method");
    into = QuizCipherMethod(number);
}

const records::Description<QuizCipherState>& QuizCipherState::description()
{
    static const auto fields =
        records::Description<QuizCipherState>{
            records::field<&QuizCipherState::method>("method"),
            records::field<&QuizCipherState::shift>("shift"),
            records::field<&QuizCipherState::showShift>("showShift"),
            records::field<&QuizCipherState::seed>("seed"),
        }
            .afterReading([](QuizCipherState& state, records::Reader&) {
                // Numbers out of range are replaced and the record is still read: a shift of 0 or
                // 26 becomes 3, a seed of 0 becomes 1.
                if (!shifts.contains(state.shift))
                    state.shift = 3;
                if (state.seed == 0)
                    state.seed = 1;
            });
    return fields;
}
