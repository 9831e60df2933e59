/*
 * Turns numbers into German text for people and typed text back into numbers. The two directions
 * use different marks: shown text has a decimal comma, while `plainNumber` and `readNumber` use a
 * point and ignore the locale. `withoutGroups` stands between them, taking thousands marks out of
 * what was typed but leaving a decimal comma.
 */
#include "platform/Numbers.h"

#include "platform/Text.h"
#include "SceneCore/typed.h"

#include <QLocale>
#include <QRegularExpression>

#include <charconv>
#include <cmath>

namespace {

const QLocale& german(Grouping grouping)
{
    static const QLocale grouped(QLocale::German, QLocale::Germany);
    static const QLocale plain = [] {
        QLocale locale = grouped;
        locale.setNumberOptions(QLocale::OmitGroupSeparator);
        return locale;
    }();
    return grouping == Grouping::thousands ? grouped : plain;
}

} // namespace

QString numberText(double value, int decimals, int least, Grouping grouping)
{
    // With two decimals the bound is 0.005, so -0.004 becomes plain 0.
    if (std::abs(value) < 0.5 * std::pow(10, -decimals))
        value = 0; // never "-0"
    QString text = german(grouping).toString(value, 'f', decimals);
    // Zeros go only down to `least` decimals: 2.5 with two decimals and `least` 1 is "2,50", then
    // "2,5". With `least` 0, "3,00" shrinks to "3," and loses its comma below.
    for (int spare = decimals - least; spare > 0 && text.endsWith(u'0'); --spare)
        text.chop(1);
    if (text.endsWith(u','))
        text.chop(1);
    return text;
}

QString countText(qint64 count) { return german(Grouping::thousands).toString(count); }

QString plainNumber(double value)
{
    // The shortest form that reads back as the same double takes at most 24 characters.
    char buffer[32];
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, value).ptr;
    return QString::fromLatin1(buffer, end - buffer);
}

QString withoutGroups(const QString& text)
{
    constexpr auto anySpace = QRegularExpression::UseUnicodePropertiesOption;
    // Takes "1.234,5" as grouped, giving "1234,5", but neither "1.5" nor "0.123": three digits
    // must follow each mark, and no zero may lead.
    static const QRegularExpression number(
        QStringLiteral("^\\s*[-+]?[1-9][0-9]*([.\\s][0-9]{3})+(,[0-9]*)?\\s*$"), anySpace);
    static const QRegularExpression between(QStringLiteral("[.\\s]"), anySpace);
    const QString typed = asTyped(text);
    if (number.match(typed).hasMatch())
        return QString(typed).remove(between);
    if (!typed.contains(u'\''))
        return text;
    const QString plain = QString::fromStdString(without_apostrophes(typed.trimmed().toStdString()));
    // A point would be taken for that of another thousand as soon as somebody goes on writing.
    return readNumber(QString(plain).replace(u',', u'.')) ? QString(plain).replace(u'.', u',') : text;
}

std::optional<double> readNumber(QStringView text)
{
    const QByteArray latin = text.toLatin1();
    const char* begin = latin.begin();
    // "+-5" keeps its plus and is therefore refused.
    if (latin.startsWith('+') && !latin.startsWith("+-"))
        ++begin; // std::from_chars knows no plus sign
    double value = 0;
    const auto [end, error] = std::from_chars(begin, latin.end(), value);
    // The whole text must be used up, and "inf" and "nan", which std::from_chars accepts, are no
    // numbers here.
    if (error != std::errc() || end != latin.end() || !std::isfinite(value))
        return std::nullopt;
    return value;
}
