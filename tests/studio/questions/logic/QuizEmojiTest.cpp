/*
 * Covers the emoji catalogue: its groups, the search as one types, and the text that puts names in
 * place of emojis. The search ignores case and umlaut dots, is content with the beginning of a
 * word and takes several words in any order.
 */
#include "questions/logic/QuizEmoji.h"

#include "platform/Text.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

QStringList found(const QString& text)
{
    QStringList emojis;
    for (const QuizEmoji& emoji : QuizEmoji::find(text))
        emojis.append(emoji.text);
    return emojis;
}

TEST(QuizEmoji, Groups_HoldEachEmojiOnce)
{
    QSet<QString> all;
    qsizetype count = 0;
    for (const QuizEmoji::Group& group : QuizEmoji::groups()) {
        EXPECT_GT(group.emojis.size(), 50) << group.title.toStdString();
        for (const QuizEmoji& emoji : group.emojis) {
            // One visible character may be several code points, as a flag is, so size() would not
            // do.
            EXPECT_EQ(characterCount(emoji.text), 1) << emoji.name.toStdString();
            EXPECT_FALSE(emoji.name.isEmpty());
            all.insert(emoji.text);
            ++count;
        }
    }
    EXPECT_EQ(QuizEmoji::groups().size(), 9);
    EXPECT_GT(count, 1700);
    // A set drops repeats, so equal numbers prove that no emoji occurs twice, even across groups.
    EXPECT_EQ(all.size(), count);
}

TEST(QuizEmoji, Find_AsOneTypes_TheLikeliestFirst)
{
    for (const auto& [typed, first] : std::vector<std::pair<QString, QString>>{
             {u"Löwe"_s, u"🦁"_s},
             {u"löw"_s, u"🦁"_s},
             {u"LOWE"_s, u"🦁"_s},
             {u"welle"_s, u"🌊"_s},
             {u"norweg"_s, u"🇳🇴"_s},
             {u"herz rot"_s, u"❤️"_s},
             {u"  feuerwehrauto "_s, u"🚒"_s},
         })
        EXPECT_EQ(found(typed).value(0), first) << typed.toStdString();
    EXPECT_THAT(found(u"meer"_s), Contains(u"🌊"_s)) << "by a word beside its name";
    // All the typed words have to fit one emoji; matching the lion alone is not enough.
    EXPECT_THAT(found(u"löwe auto"_s), IsEmpty());
    EXPECT_THAT(found(u"qwertz"_s), IsEmpty());
}

TEST(QuizEmoji, Named_HoldsTheNamesInPlaceOfTheEmojis)
{
    // Emojis are told apart without a space between them, and other text is kept as an entry of
    // its own.
    EXPECT_EQ(QuizEmoji::named(u"🦁 🌊❤"_s), u"Löwe, Welle, rotes Herz"_s);
    EXPECT_EQ(QuizEmoji::named(u"🦁+🦁"_s), u"Löwe, +, Löwe"_s);
}

} // namespace
