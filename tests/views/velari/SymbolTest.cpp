#include "samples/SymbolNames.h"
#include "support/ViewTest.h"
#include "VelariUI/Symbols/SymbolImage.h"

namespace {

class SymbolTest : public ViewTest
{
protected:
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
    EXPECT_GT(names.size(), 200);
    for (const QString& name : names)
        EXPECT_FALSE(isBlank(symbolImage(name, Qt::black, 32))) << name.toStdString();
}

TEST_F(SymbolTest, Image_UnknownName_ShowsThatASymbolIsMissing)
{
    const QImage missing = symbolImage(QStringLiteral("no.such.symbol"), Qt::red, 32);
    EXPECT_FALSE(isBlank(missing));
    EXPECT_EQ(missing, symbolImage(QStringLiteral("another"), Qt::red, 32));
    EXPECT_NE(missing, symbolImage(QStringLiteral("trash"), Qt::red, 32));
}

} // namespace
