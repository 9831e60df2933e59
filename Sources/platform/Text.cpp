/*
 * Compares, cuts, lowers and cleans texts by their characters rather than their UTF-16 places, and
 * makes and spells UUIDs. Several functions first check whether all places lie below a bound and
 * then answer cheaply; other texts go through normalization or ICU. Comparing rests on the
 * composed form, counting and cutting on CharacterBreaks.
 */
#include "platform/Text.h"

#include "SceneCore/typed.h"

#include <QRandomGenerator>

#include <algorithm>
#include <memory>

#include <unicode/normalizer2.h>
#include <unicode/ubrk.h>
#include <unicode/ustring.h>

namespace {

// Nothing below the first combining mark can be composed or decomposed differently and still differ.
bool plain(const QString& text)
{
    // The bound is À, the first character that decomposes into a letter and an accent.
    return std::all_of(text.begin(), text.end(), [](QChar c) { return c.unicode() < 0xC0; });
}

// What follows needs no ICU for most texts. Its tables take a megabyte, which no start should cost.

/// Each place holds a character. Below the first combining mark only the two places of a line's end belong together.
bool oneForEachPlace(const QString& text)
{
    return std::all_of(text.begin(), text.end(), [](QChar c) { return c.unicode() < 0x300 && c != u'\r'; });
}

bool isLatin1(const QString& text)
{
    return std::all_of(text.begin(), text.end(), [](QChar c) { return c.unicode() < 0x100; });
}

const UChar* utf16(const QString& text) { return reinterpret_cast<const UChar*>(text.utf16()); }

/// Where the characters of a text end. Qt's own finder tears flags apart that follow an emoji.
class CharacterBreaks
{
public:
    // ICU keeps a pointer to the text, which must outlive this object. All objects of a thread
    // share one iterator, so a second one would move the first to another text: use one at a time.
    explicit CharacterBreaks(const QString& text)
    {
        UErrorCode status = U_ZERO_ERROR;
        ubrk_setText(iterator(), utf16(text), int32_t(text.size()), &status);
    }
    bool next() { return ubrk_next(iterator()) != UBRK_DONE; }
    qsizetype position() const { return ubrk_current(iterator()); }

private:
    static UBreakIterator* iterator()
    {
        static thread_local const std::unique_ptr<UBreakIterator, decltype(&ubrk_close)> opened = [] {
            UErrorCode status = U_ZERO_ERROR;
            return std::unique_ptr<UBreakIterator, decltype(&ubrk_close)>(
                ubrk_open(UBRK_CHARACTER, "", nullptr, 0, &status), ubrk_close);
        }();
        return opened.get();
    }
};

} // namespace

bool sameText(const QString& a, const QString& b)
{
    if (a == b)
        return true;
    // Composing changes neither text, so they stay different.
    if (plain(a) && plain(b))
        return false;
    return composed(a) == composed(b);
}

QString composed(const QString& text) { return plain(text) ? text : text.normalized(QString::NormalizationForm_C); }

QString withoutAccents(const QString& text)
{
    if (plain(text))
        return text;
    UErrorCode status = U_ZERO_ERROR;
    // Borrows the text without copying it; false says that no closing zero is promised.
    const icu::UnicodeString whole(false, utf16(text), int32_t(text.size()));
    // ICU takes a fifth of the time that Qt does.
    const icu::UnicodeString parts = icu::Normalizer2::getNFDInstance(status)->normalize(whole, status);
    QString letters(reinterpret_cast<const QChar*>(parts.getBuffer()), parts.length());
    letters.removeIf([](QChar character) { return character >= u'\u0300' && character <= u'\u036F'; });
    // Decomposing also split what the filter leaves alone, such as Korean syllables; this joins it
    // again. Thus é becomes e, while ø, which has no decomposition, stays.
    return composed(letters);
}

QString withoutBreakHints(const QString& text)
{
    const auto isHint = [](QChar sign) { return typed_sign(sign.unicode()) == 0; };
    if (std::none_of(text.begin(), text.end(), isHint))
        return text;
    return QString(text).removeIf(isHint);
}

QString asTyped(const QString& text)
{
    // The hints go first: typed_sign gives 0 for them, which would otherwise stand in the text as
    // a zero character.
    QString typed = withoutBreakHints(text);
    for (QChar& sign : typed)
        sign = QChar(char16_t(typed_sign(sign.unicode())));
    return typed;
}

QString lowerCased(const QString& text)
{
    if (isLatin1(text))
        return text.toLower();
    // Returns the length that the whole result needs, even if it didn't fit. The status is new in
    // each call, because ICU does nothing when handed an earlier failure.
    const auto lower = [&text](QString& into) {
        UErrorCode status = U_ZERO_ERROR;
        return u_strToLower(reinterpret_cast<UChar*>(into.data()), int32_t(into.size()), utf16(text),
                            int32_t(text.size()), "", &status);
    };
    QString lowered(text.size(), Qt::Uninitialized);
    const qsizetype length = lower(lowered);
    // Lowering can lengthen a text: İ may become i with a combining dot, two places for one. Then
    // the first run only measures and a second one fills the larger string. This must be asked
    // before resizing.
    const bool cut = length > lowered.size();
    lowered.resize(length);
    if (cut)
        lower(lowered);
    return lowered;
}

qsizetype characterCount(const QString& text)
{
    if (oneForEachPlace(text))
        return text.size();
    // A flag takes four places but counts as one character.
    CharacterBreaks breaks(text);
    qsizetype count = 0;
    while (breaks.next())
        ++count;
    return count;
}

QString firstCharacters(const QString& text, qsizetype count)
{
    if (oneForEachPlace(text))
        return text.first(std::clamp<qsizetype>(count, 0, text.size()));
    CharacterBreaks breaks(text);
    // The count is tested first, so that no character too many is passed. A count of zero or less
    // leaves the position at the start; one too large leaves it at the end and gives the whole
    // text.
    while (count > 0 && breaks.next())
        --count;
    return text.first(breaks.position());
}

QString beginningOf(const QString& text)
{
    // Line breaks and runs of spaces become single spaces first. 60 characters stay as they are;
    // of 61, the first 60 are shown with the ellipsis.
    const QString line = text.simplified(), shown = firstCharacters(line, 60);
    return shown.size() < line.size() ? shown + u'…' : shown;
}

QUuid newID()
{
    // One for each thread, so no lock is needed.
    static thread_local QRandomGenerator64 random = QRandomGenerator64::securelySeeded();
    quint64 bits[] = {random.generate(), random.generate()};
    auto* bytes = reinterpret_cast<uchar*>(bits);
    // Only the upper four bits change: 0xAB becomes 0x4B.
    bytes[6] = (bytes[6] & 0x0F) | 0x40; // as the standard marks random ones
    bytes[8] = (bytes[8] & 0x3F) | 0x80;
    return QUuid::fromRfc4122(QByteArrayView(bytes, sizeof bits));
}

QString uuidText(const QUuid& id)
{
    QString text = id.toString(QUuid::WithoutBraces);
    for (QChar& digit : text) // QString::toUpper knows all scripts, which takes ten times as long
        if (digit >= u'a')
            digit = QChar(digit.unicode() - 0x20);
    return text;
}

QUuid uuidFromText(QStringView text)
{
    // QUuid also reads a form in braces; here only the 36 places without them count. Whatever is
    // malformed gives the null UUID.
    if (text.size() != 36 || text.front() == u'{')
        return {};
    return QUuid::fromString(text);
}

bool findsText(const QString& text, const QString& sought)
{
    // Not the function of the same name above: this drops accents, break hints and case, so that
    // "cafe" finds "Café". A sought text of which nothing remains is found everywhere.
    const auto plain = [](const QString& text) {
        QString letters = text.normalized(QString::NormalizationForm_D);
        letters.removeIf([](QChar c) { return c.isMark(); });
        return asTyped(letters).toCaseFolded();
    };
    return plain(text).contains(plain(sought));
}

bool hasInvisible(const QString& text)
{
    // Whole code points, since half of a surrogate pair has a category of its own. Tabs and line
    // breaks are control characters and count as invisible too.
    const QList<uint> characters = text.toUcs4();
    return std::any_of(characters.begin(), characters.end(), [](uint character) {
        const auto category = QChar::category(char32_t(character));
        return category == QChar::Other_Control || category == QChar::Other_Format;
    });
}
