/*
 * Measures text without building a Text item, and adapts a font or a text to a given width. Sizes
 * are rounded up, so that a place of that size is not a fraction too small.
 */
#include "VelariUI/Typography/VelariTextWidth.h"

#include "VelariUI/Typography/Syllables.h"

#include <QFontMetricsF>
#include <QRegularExpression>
#include <QTextLayout>

#include <algorithm>
#include <cmath>

double VelariTextWidth::of(const QString& text, const QFont& font)
{
    const QFontMetricsF metrics(font);
    double widest = 0;
    for (const QStringView line : QStringView(text).split(u'\n'))
        widest = std::max(widest, metrics.horizontalAdvance(line.toString()));
    // A widest line of 40.2 gives 42. Empty text, or nothing but line feeds, gives 0 without the
    // extra pixel.
    return widest > 0 ? std::ceil(widest) + 1 : 0; // a Text may round up once more
}

double VelariTextWidth::heightIn(double width, const QString& text, const QFont& font)
{
    QTextOption wrapped;
    wrapped.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
    wrapped.setUseDesignMetrics(true);
    QTextLayout layout(text, font);
    layout.setTextOption(wrapped);
    double height = 0;
    layout.beginLayout();
    for (QTextLine line = layout.createLine(); line.isValid(); line = layout.createLine()) {
        line.setLineWidth(width);
        height += line.height();
    }
    layout.endLayout();
    return std::ceil(height);
}

QFont VelariTextWidth::fitted(const QFont& font, const QString& text, double width, double least)
{
    static const QRegularExpression gap(QStringLiteral("\\s+|(?<=-)"));
    // Each word stands on its own line here, so of() gives the widest one. Without any word the
    // division by 0 gives no scale below 1, and the font stays as it is. The font must be set in
    // pixels, as pixelSize() is -1 otherwise.
    const double scale = width / of(text.split(gap).join(u'\n'), font);
    QFont smaller = font;
    if (scale < 1 && scale >= least)
        smaller.setPixelSize(int(font.pixelSize() * scale));
    return smaller;
}

QString VelariTextWidth::parted(const QString& text, const QFont& font, double width)
{
    // Whoever copies an address would take the hyphen for a part of it: those stay as they are.
    static const QRegularExpression longWord(
        QStringLiteral("(?<!\\S)\\S*(\\w\\.\\w|@|://|\\\\)\\S*(*SKIP)(*FAIL)|\\p{L}{8,}"));
    const QFontMetricsF metrics(font);
    QString parted = text;
    // The ends count from the original text, and each hyphen put in shifts what follows by one.
    qsizetype added = 0;
    for (auto words = longWord.globalMatch(text); words.hasNext();) {
        const auto word = words.next();
        if (metrics.horizontalAdvance(word.captured()) <= width)
            continue;
        for (const qsizetype end : syllableEnds(word.capturedView()))
            parted.insert(word.capturedStart() + end + added++, QChar(QChar::SoftHyphen));
    }
    return parted;
}
