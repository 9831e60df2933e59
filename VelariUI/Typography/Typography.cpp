#include "VelariUI/Typography/Typography.h"

#include <QCoreApplication>
#include <QDir>
#include <QFontDatabase>
#include <QJSEngine>
#include <QResource>

namespace {

constexpr double displaySize = 20; ///< from here on letters are cut finer and stand closer

/// The names under which cut-font embeds the fonts. They differ from the names of installed fonts, so that the studio
/// looks the same on every desktop.
const QString textFamily = QStringLiteral("Velari Text");
const QString displayFamily = QStringLiteral("Velari Display");
const QString digitsFamily = QStringLiteral("Velari Digits");
const QString monospacedFamily = QStringLiteral("Velari Mono");

/// Emojis in colour, by cut-emojis. That font is large, so it lies beside the program, and only what is drawn of it
/// takes memory.
const QString emojiFamily = QStringLiteral("Velari Emojis");
const QString emojiFile = QStringLiteral("/../Resources/Emojis.ttf");

/// Makes the studio's fonts known, once.
void embedFonts()
{
    static const bool embedded = [] {
        QFontDatabase::addApplicationFont(QCoreApplication::applicationDirPath() + emojiFile);
        // By their bytes, which are there already: by their names Qt would read each of them twice into memory.
        const QDir fonts(QStringLiteral(":/VelariUI/fonts"));
        for (const QString& cut : fonts.entryList())
            QFontDatabase::addApplicationFontFromData(QResource(fonts.filePath(cut)).uncompressedData());
        return true;
    }();
    Q_UNUSED(embedded)
}

} // namespace

QFont VelariTypography::on(Style style, Weight weight, Cut cut)
{
    return fixed(int(style) * shared().m_textScale, weight, 0, cut);
}

QFont VelariTypography::fixed(double size, Weight weight, double letterSpacing, Cut cut)
{
    embedFonts();
    const QString family = cut == Cut::monospaced ? monospacedFamily : size < displaySize ? textFamily : displayFamily;
    QFont font;
    // Named, because an emoji would otherwise come from any font that has it, also in black and white.
    font.setFamilies(cut == Cut::emojis ? QStringList{emojiFamily, family} : QStringList{family, emojiFamily});
    font.setPixelSize(std::max(qRound(size), 1));
    font.setWeight(QFont::Weight(weight));
    font.setHintingPreference(QFont::PreferNoHinting); // which only drawing without a graphics card would do
    if (letterSpacing != 0)
        font.setLetterSpacing(QFont::AbsoluteSpacing, letterSpacing);
    return cut == Cut::digits ? digits(font) : font;
}

QFont VelariTypography::spaced(QFont font, double letterSpacing)
{
    font.setLetterSpacing(QFont::AbsoluteSpacing, letterSpacing);
    return font;
}

QFont VelariTypography::digits(QFont font)
{
    // Large figures have no cut of their own: they are the small ones, set as close as large letters.
    if (font.family() == displayFamily)
        font.setLetterSpacing(QFont::AbsoluteSpacing, font.letterSpacing() - 0.025 * font.pixelSize());
    if (font.family() != monospacedFamily)
        font.setFamilies({digitsFamily, textFamily, emojiFamily});
    return font;
}

VelariTypography& VelariTypography::shared()
{
    static VelariTypography typography;
    return typography;
}

VelariTypography* VelariTypography::create(QQmlEngine*, QJSEngine*)
{
    QJSEngine::setObjectOwnership(&shared(), QJSEngine::CppOwnership);
    return &shared();
}

void VelariTypography::setTextScale(double scale)
{
    if (m_textScale == scale)
        return;
    m_textScale = scale;
    emit changed();
}
