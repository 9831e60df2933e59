/*
 * Builds the list of flags once, on the first call, and hands out the same one from then on. ICU
 * supplies the country codes and German names, the emoji is computed from the code, and a German
 * collator sets the order.
 */
#include "questions/visual/QuizFlag.h"

#include <QCollator>

#include <unicode/locid.h>

namespace {

QString germanName(const char* code)
{
    icu::UnicodeString name;
    icu::Locale("", code).getDisplayCountry(icu::Locale::getGerman(), name);
    // Both strings hold UTF-16, so the units are copied as they are; the length goes along because
    // the buffer need not end in a zero.
    return QString(reinterpret_cast<const QChar*>(name.getBuffer()), name.length());
}

/// Two regional indicator symbols, which fonts draw as one flag.
QString emojiOf(const QString& code)
{
    // 'D' lies 3 after 'A' and becomes 0x1F1E9. Only upper-case letters land in the right range.
    const auto symbol = [](QChar letter) { return char32_t(0x1F1E6 + letter.unicode() - u'A'); };
    const char32_t symbols[] = {symbol(code[0]), symbol(code[1])};
    return QString::fromUcs4(symbols, 2);
}

} // namespace

const QList<QuizFlag>& QuizFlag::all()
{
    static const QList<QuizFlag> flags = [] {
        QList<QuizFlag> all;
        // The array ends with a null pointer. ICU gives back the code itself where it knows no
        // name, and such entries are left out.
        for (const char* const* code = icu::Locale::getISOCountries(); *code; ++code)
            if (const QString text = QString::fromLatin1(*code), name = germanName(*code); name != text)
                all.append({text, name, emojiOf(text)});
        QCollator order(QLocale(QLocale::German, QLocale::Germany));
        order.setCaseSensitivity(Qt::CaseInsensitive);
        order.setNumericMode(true);
        std::stable_sort(all.begin(), all.end(),
                         [&](const QuizFlag& a, const QuizFlag& b) { return order.compare(a.name, b.name) < 0; });
        return all;
    }();
    return flags;
}
