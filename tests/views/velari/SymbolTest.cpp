/*
 * Checks that symbol names turn into pictures, and that icons drawn as a group look just like the
 * same icons drawn singly. The image tests need no scene; the group test sets up both variants
 * side by side and compares them pixel by pixel.
 */
#include "samples/SymbolNames.h"
#include "support/ViewTest.h"
#include "VelariUI/Symbols/SymbolImage.h"

namespace {

class SymbolTest : public ViewTest
{
protected:
    // Images are equal only if size and format match too, so the blank one copies both.
    static bool isBlank(const QImage& image)
    {
        QImage blank(image.size(), image.format());
        blank.fill(Qt::transparent);
        return image == blank;
    }
};

TEST_F(SymbolTest, Image_EveryKnownName_DrawsAPicture)
{
    const QStringList names = SymbolNames().all;
    // An empty list would let the loop below pass without checking a single name.
    EXPECT_GT(names.size(), 200);
    for (const QString& name : names)
        EXPECT_FALSE(isBlank(symbolImage(name, Qt::black, 32))) << name.toStdString();
}

// Two unknown names give the same picture, and it differs from that of a known one.
TEST_F(SymbolTest, Image_UnknownName_ShowsThatASymbolIsMissing)
{
    const QImage missing = symbolImage(QStringLiteral("no.such.symbol"), Qt::red, 32);
    EXPECT_FALSE(isBlank(missing));
    EXPECT_EQ(missing, symbolImage(QStringLiteral("another"), Qt::red, 32));
    EXPECT_NE(missing, symbolImage(QStringLiteral("trash"), Qt::red, 32));
}

TEST_F(SymbolTest, IconGroup_LooksLikeItsParts_AlsoWhenTheyChange)
{
    // Used twice, in the group and in a plain Item. Both bind to the root, so one change reaches
    // both.
    const QByteArray parts =
        "{ width: 60; height: 40; Rectangle { x: 4; y: 4; width: 32; height: 32; color: root.area }"
        "VelariIcon { x: root.place; y: 10; size: 20; symbol: root.symbol; color: 'white';"
        "opacity: root.shown ? 1 : 0 } }";
    show("Rectangle { id: root; width: 120; height: 40; color: 'black'; property color area: 'blue';"
         "property string symbol: 'trash'; property real place: 10; property bool shown: true;"
         "Row { VelariIconGroup "
         + parts + "Item " + parts + " } }");
    // Both halves come from one grab and so show the same moment.
    const auto halves = [this] {
        const QImage both = view.grabWindow();
        const QSize half(both.width() / 2, both.height());
        return std::pair(both.copy({{0, 0}, half}), both.copy({{half.width(), 0}, half}));
    };
    auto [before, beside] = halves();
    EXPECT_EQ(before, beside);
    for (const auto& [name, value] : {std::pair<const char*, QVariant>("area", QColor(Qt::red)),
                                      {"symbol", QStringLiteral("star.fill")},
                                      {"place", 30},
                                      {"shown", false}}) {
        view.rootObject()->setProperty(name, value);
        const auto [group, plain] = halves();
        EXPECT_EQ(group, plain) << name;
        // Equal halves prove nothing if neither changed, so the group must also differ from its
        // last picture, which the exchange hands out while storing the new one.
        EXPECT_NE(group, std::exchange(before, group)) << name;
    }
}

} // namespace
