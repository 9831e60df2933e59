/*
 * Checks the verdict on picture pairs, with each picture written as a letter. Letters at even
 * places are motifs, and the one after each is its partner: "abcd" means a with b and c with d.
 */
#include "questions/numbers/PicturePairs.h"

#include <gmock/gmock.h>

namespace {

/// Pairs of plain pictures, one letter a colour; a blank is a place without a picture.
QList<QuizAsset> pictures(const char* colors)
{
    QList<QuizAsset> assets;
    for (const char* color = colors; *color; ++color) {
        QImage picture(2, 2, QImage::Format_ARGB32);
        picture.fill(QColor(*color, 0, 0));
        assets.append(*color == ' ' ? QuizAsset() : QuizAsset{.image = picture});
    }
    return assets;
}

// The outer value is there unless the check was stopped; the inner one is the complaint, and none
// becomes an empty text.
std::string issue(const char* colors)
{
    return PicturePairs::issue(pictures(colors)).value().value_or(QString()).toStdString();
}

} // namespace

TEST(PicturePairs, Issue_IncompleteOrRepeatedPictures_SaysWhatToMend)
{
    const std::string incomplete = "Vervollständige mindestens zwei Bildpaare.";
    EXPECT_EQ(issue("abcd"), "");
    EXPECT_EQ(issue("abca"), "") << "a motif may be the partner of another";
    EXPECT_EQ(issue("aabb"), "");
    // Motifs are a and a here; in the next line the partners are b and b.
    EXPECT_EQ(issue("abac"), "Jedes Motiv darf nur einmal vorkommen.");
    EXPECT_EQ(issue("abcb"), "Jedes Partnerbild darf nur einmal vorkommen.");
    for (const char* colors : {"", "abc", "abcde", "abc "})
        EXPECT_EQ(issue(colors), incomplete) << colors;
}

TEST(PicturePairs, Issue_Stopped_IsNoVerdict)
{
    std::stop_source stop;
    stop.request_stop();
    // A stopped check gives no value at all, which differs from a value without a complaint.
    EXPECT_FALSE(PicturePairs::issue(pictures("abab"), stop.get_token()));
}

TEST(PicturePairs, Title_BlankPrompt_IsTheStandardOne)
{
    EXPECT_EQ(PicturePairs::title(" \n"), "Welches Bild passt dazu?");
    EXPECT_EQ(PicturePairs::title(" Wer? "), " Wer? ");
}
