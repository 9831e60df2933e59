/*
 * Checks the fonts of VelariTypography as Qt really finds, draws and measures them: accents,
 * missing signs, emojis, digits and kerning. Other cases change the text scale through
 * surroundings or the size of questions through VelariQuestionType::shared(), then read the pixel
 * sizes again. That shared object keeps its state from one test to the next, so the fixture
 * switches it back. The last cases cover the shrinking of long words and the size of cover titles.
 */
#include "platform/Preferences.h"
#include "support/Quickest.h"
#include "support/ViewTest.h"
#include "VelariUI/Typography/QuestionType.h"
#include "VelariUI/Typography/VelariTextWidth.h"

#include <QElapsedTimer>
#include <QFontInfo>
#include <QFontMetricsF>
#include <QPainter>
#include <QPainterPath>
#include <QRawFont>
#include <QTemporaryDir>

namespace {

class TypographyTest : public ViewTest
{
protected:
    ~TypographyTest() override { VelariQuestionType::shared().setLarge(false); }
};

TEST_F(TypographyTest, Fonts_OfEveryCut_AreTheEmbeddedOnes)
{
    using Type = VelariTypography;
    // QFontInfo names the font that was matched, font.family() the one asked for. An embedded font
    // that failed to load shows up as a substitute with another name.
    for (const QFont& font : {Type::body(), Type::display(), Type::metric(), Type::timerValue(), Type::code()})
        EXPECT_EQ(QFontInfo(font).family(), font.family());
    EXPECT_EQ(QGuiApplication::font(), Type::body());
}

TEST_F(TypographyTest, AccentsOfCapitals_InEveryCut_AreLevelAndWithinTheLine)
{
    using Type = VelariTypography;
    for (const QFont& font : {Type::body(), Type::display(), Type::greeting(), Type::metric(), Type::code()}) {
        const QFontMetricsF metrics(font);
        // The top lies above the baseline and is therefore negative; the minus sign makes it a
        // height.
        const auto height = [&](QChar letter) { return -metrics.tightBoundingRect(letter).top(); };
        EXPECT_EQ(height(u'Ü'), height(u'Ö')) << font.family().toStdString();
        EXPECT_LE(height(u'Ü'), std::ceil(metrics.ascent())) << "a field cuts it off, " << font.family().toStdString();
    }
}

TEST_F(TypographyTest, SignsThatNoFontHas_CanBeSeen)
{
    // Glyph 0 is what a font shows for a character it lacks. Without an outline, such characters
    // would vanish from the text unnoticed.
    constexpr int unknown = 0;
    for (const QFont& font : {VelariTypography::body(), VelariTypography::display(), VelariTypography::code()})
        EXPECT_FALSE(QRawFont::fromFont(font).pathForGlyph(unknown).isEmpty());
}

TEST_F(TypographyTest, Emojis_InEveryCut_AreInColour)
{
    using Type = VelariTypography;
    // Draws in the painter's default black on white. Grey has a saturation of 0, so one pixel
    // above 100 tells a coloured glyph from a plain outline.
    const auto isColoured = [](const QFont& font, const QString& emoji) {
        QImage picture(80, 80, QImage::Format_RGB32);
        picture.fill(Qt::white);
        QPainter painter(&picture);
        painter.setFont(font);
        painter.drawText(picture.rect(), Qt::AlignCenter, emoji);
        painter.end();
        for (int i = 0; i < 80 * 80; ++i)
            if (picture.pixelColor(i % 80, i / 80).saturation() > 100)
                return true;
        return false;
    };
    for (const QFont& font : {Type::body(), Type::display(), Type::metric(), Type::code(), Type::emojis()})
        for (const char* emoji : {"🌊", "❤️", "👩‍🚒"})
            EXPECT_TRUE(isColoured(font, QString::fromUtf8(emoji))) << emoji << font.family().toStdString();
}

TEST_F(TypographyTest, Emojis_InTextToWriteIn_AreMeasuredFarQuickerThanInLargerType)
{
    const QString emojis = QStringLiteral("🎓").repeated(100);
    const auto time = [&](const QFont& font) {
        const QFontMetricsF metrics(font);
        return quickest(0, [&](int) {
            QElapsedTimer timer;
            timer.start();
            metrics.horizontalAdvance(emojis);
            return timer.nsecsElapsed();
        });
    };
    // The size the heading reaches at a scale of 1.5 must still be quick to measure. Comparing it
    // with a font two pixels larger needs no fixed time limit: if the heading takes 1 ms, the
    // larger one must take more than 3 ms.
    surroundings.setTextScale(1.5);
    QFont larger = VelariTypography::moduleHeadingLarge();
    larger.setPixelSize(larger.pixelSize() + 2);
    EXPECT_LT(3 * time(VelariTypography::moduleHeadingLarge()), time(larger));
}

TEST_F(TypographyTest, Metrics_AllDigits_AreEquallyWide)
{
    // Eight digits in a row multiply a difference, so the 0.5 pixels allowed below are about 0.06
    // for a single digit.
    const auto width = [](const QFont& font, char digit) {
        return QFontMetricsF(font).horizontalAdvance(QString(8, QLatin1Char(digit)));
    };
    for (const QFont& font : {VelariTypography::metric(), VelariTypography::widgetValue()})
        for (char digit = '0'; digit <= '9'; ++digit)
            EXPECT_NEAR(width(font, digit), width(font, '0'), 0.5) << digit;
    EXPECT_LT(width(VelariTypography::detail(), '1'), width(VelariTypography::detail(), '0'));
}

TEST_F(TypographyTest, Letters_OfEveryCut_StandAsCloseAsInTheInstalledFont)
{
    const auto width = [](const QFont& font, const QString& text) {
        return QFontMetricsF(font).horizontalAdvance(text);
    };
    QFont small(QStringLiteral("Inter")), large(QStringLiteral("Inter Display"));
    for (auto [cut, installed] :
         {std::pair(VelariTypography::body(), small), std::pair(VelariTypography::display(), large)}) {
        cut.setPixelSize(200);
        installed.setPixelSize(200);
        for (const char* text : {"AVATAR", "„Typ“, Wyk f.", "Ölträger", "7.400", "Ѓа Ту", "Tά Υψ", "ТaVд"})
            EXPECT_NEAR(width(cut, QString::fromUtf8(text)), width(installed, QString::fromUtf8(text)), 1) << text;
        // Without kerning, the pair would be as wide as its two letters apart. The comparison
        // above can't show this if both fonts lack it.
        EXPECT_LT(width(cut, QStringLiteral("AV")), width(cut, QStringLiteral("A")) + width(cut, QStringLiteral("V")));
    }
}

TEST_F(TypographyTest, TextScale_HalfAsMuchAgain_EnlargesTextStylesOnly)
{
    const int heading = VelariTypography::greeting().pixelSize();
    surroundings.setTextScale(1.5);
    EXPECT_EQ(VelariTypography::title().pixelSize(), 33);
    EXPECT_EQ(VelariTypography::greeting().pixelSize(), heading);
    surroundings.setTextScale(1);
    EXPECT_EQ(VelariTypography::title().pixelSize(), 22);
}

TEST_F(TypographyTest, LargeQuestions_SwitchedOn_EnlargeTheFontsOfQuestionsOnly)
{
    // Bindings hold the fonts here, so the new sizes arrive only if the change signal reaches QML.
    // Calling the getters from C++ wouldn't prove that.
    auto& root = show("Item { width: 9; height: 9; property font title: VelariQuestionType.title;"
                      " property font detail: VelariQuestionType.detail; property font body: VelariTypography.body }");
    const auto size = [&](const char* name) { return root.property(name).value<QFont>().pixelSize(); };
    const int body = size("body");
    EXPECT_EQ(size("title"), 24);

    QSignalSpy changes(&VelariQuestionType::shared(), &VelariQuestionType::largeChanged);
    VelariQuestionType::shared().setLarge(true);
    // Setting the same value twice must stay silent, hence the single signal expected below.
    VelariQuestionType::shared().setLarge(true);

    EXPECT_EQ(changes.size(), 1);
    EXPECT_EQ(size("title"), 27);
    EXPECT_EQ(size("detail"), 17);
    EXPECT_EQ(size("body"), body);
}

TEST_F(TypographyTest, LargeQuestions_StudioStartsAgain_AreStillLarge)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("preferences.json"));
    auto& type = VelariQuestionType::shared();
    {
        Preferences preferences(file);
        type.rememberIn(preferences);
        EXPECT_FALSE(type.large());
        type.setLarge(true);
    }
    // Switched off after the first Preferences is gone, so the large type found at the end has to
    // come out of the file and not from the shared object.
    type.setLarge(false);
    Preferences preferences(file);
    type.rememberIn(preferences);
    EXPECT_TRUE(type.large());
}

TEST_F(TypographyTest, Words_TooLongForTheirPlace_ShrinkIfTheyFitThen)
{
    const QFont font = VelariTypography::body();
    // The place is exactly as wide as this word. One letter more needs about 11/12 of the size,
    // which is allowed; the doubled word would need about half, less than the 0.7 passed in, so it
    // keeps its full size.
    const double width = VelariTextWidth::of(QStringLiteral("Dampfschiff"), font);
    const auto size = [&](const QString& text) { return VelariTextWidth::fitted(font, text, width, 0.7).pixelSize(); };
    EXPECT_EQ(size(QStringLiteral("Rad-Dampfschiff mit Ruder")), font.pixelSize()) << "it can be broken between words";
    EXPECT_LT(size(QStringLiteral("Dampfschiffe")), font.pixelSize());
    EXPECT_EQ(size(QStringLiteral("DampfschiffDampfschiff")), font.pixelSize()) << "it has to be broken anyway";
}

TEST_F(TypographyTest, CoverTitle_VeryWideCover_StopsGrowing)
{
    EXPECT_EQ(VelariTypography::coverTitle(500).pixelSize(), 27);
    // In step with the width it would be 27 * 4 = 108 by now.
    EXPECT_EQ(VelariTypography::coverTitle(2000).pixelSize(), 60);
}

} // namespace
