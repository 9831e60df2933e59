/*
 * Checks the media of an offline quiz. A set of files is whole if its digests are the very ones
 * expected, the contents match them and the total stays within maxBytes. A single picture has to
 * be a complete PNG.
 */
#include "questions/media/OfflineQuizMedia.h"

#include "platform/Png.h"

#include <QBuffer>

#include <gmock/gmock.h>

using Media = std::map<QString, QByteArray>;

namespace {

bool isWhole(const Media& media, const QSet<QString>& expected)
{
    return OfflineQuizMedia::check(media, expected).has_value();
}

} // namespace

TEST(OfflineQuizMedia, Check_TakesTheVeryFilesThatWereAskedFor)
{
    // With three more bytes the first file reaches the limit exactly; with four it is one over.
    const QByteArray first(OfflineQuizMedia::maxBytes - 3, 'x'), second = "abc", third = "abcd";
    const QString a = OfflineQuizMedia::digest(first), b = OfflineQuizMedia::digest(second),
                  c = OfflineQuizMedia::digest(third);
    EXPECT_TRUE(isWhole({{a, first}, {b, second}}, {a, b}));
    EXPECT_FALSE(isWhole({{a, first}, {c, third}}, {a, c})) << "a byte too much";
    EXPECT_FALSE(isWhole({{b, second}}, {b, c}));
    EXPECT_FALSE(isWhole({{b, second}, {c, third}}, {b}));
    // From here on the names equal the expected ones, so content or spelling alone causes the
    // refusal.
    EXPECT_FALSE(isWhole({{b, third}}, {b}));
    EXPECT_FALSE(isWhole({{b.toUpper(), second}}, {b.toUpper()}));
    EXPECT_FALSE(isWhole({{OfflineQuizMedia::digest({}), {}}}, {OfflineQuizMedia::digest({})}));
}

TEST(OfflineQuizMedia, Image_IsAPng)
{
    QImage picture(3, 2, QImage::Format_RGB32);
    picture.fill(Qt::red);
    EXPECT_EQ(OfflineQuizMedia::image(pngOf(picture))->size(), picture.size());
    QBuffer jpeg;
    ASSERT_TRUE(picture.save(&jpeg, "JPEG"));
    EXPECT_FALSE(OfflineQuizMedia::image(jpeg.data()));
    // The closing chunk of a PNG takes 12 bytes, so cutting 20 also damages what precedes it.
    EXPECT_FALSE(OfflineQuizMedia::image(pngOf(picture).chopped(20)));
}
