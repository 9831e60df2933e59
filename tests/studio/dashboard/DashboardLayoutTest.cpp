/*
 * Turns lists of widgets into rows for a dashboard page and stores changed lists by page in a
 * Preferences file. The row checks go through the rows() helper, which keeps just the id and span
 * of a placement so that they can be compared briefly. The storing checks write with
 * DashboardPreferences::change and then decode the stored bytes anew.
 */
#include "dashboard/DashboardPreferences.h"
#include "platform/Preferences.h"
#include "support/DamagedDocuments.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;
using enum DashboardWidget;
using Item = DashboardLayout::Item;

namespace {

const DashboardLayout home, evaluations{.analytics = true};

/// The widgets of each row with their spans.
std::vector<std::vector<std::pair<DashboardWidget, int>>> rows(const DashboardLayout& page, const QList<Item>& items,
                                                               bool narrow = false)
{
    std::vector<std::vector<std::pair<DashboardWidget, int>>> rows;
    for (const auto& row : page.rows(items, narrow)) {
        rows.emplace_back();
        for (const auto& placement : row)
            rows.back().push_back({placement.item.id, placement.span});
    }
    return rows;
}

} // namespace

TEST(DashboardLayout, Rows_HoldWhatThePageShows_AsFarAsItFits)
{
    EXPECT_THAT(rows(home, {}), ElementsAre(ElementsAre(Pair(featured, 6)), ElementsAre(Pair(creations, 6))));
    EXPECT_THAT(rows({.single = true}, {}),
                ElementsAre(ElementsAre(Pair(featured, 6)), ElementsAre(Pair(creations, 2), Pair(covers, 4))));
    // A row has room for six columns: 4 + 4 is more, so questions starts a second row and both
    // keep their span. The second ratings is dropped as a duplicate, and featured because it has
    // no place among the evaluations.
    EXPECT_THAT(rows(evaluations, {{ratings, 4}, {questions, 4}, {ratings, 2}, {featured, 2}}),
                ElementsAre(ElementsAre(Pair(ratings, 4)), ElementsAre(Pair(questions, 4))));
    EXPECT_THAT(rows(evaluations, {{questions, 3}, {ratings, 3}}, true),
                ElementsAre(ElementsAre(Pair(questions, 6)), ElementsAre(Pair(ratings, 6))));
    // The eight people entries use up the limit although home doesn't offer that widget, so
    // nothing usable is left and the default rows appear.
    EXPECT_THAT(rows(home, QList<Item>(8, {people, 2}) << Item{questions, 2}),
                ElementsAre(ElementsAre(Pair(featured, 6)), ElementsAre(Pair(creations, 6))))
        << "only eight are looked at";
    EXPECT_THAT(home.available(), ElementsAre(featured, creations, covers, questions, ratings, towers));
}

TEST(DashboardLayout, Changes_AreStoredForTheirPage_AndPutUnreadableOnesAside)
{
    const QTemporaryDir folder;
    Preferences account(folder.filePath("preferences.json"));
    // Needs the key to be set beforehand, because it dereferences what get() returns.
    const auto stored = [&] {
        return DashboardPreferences::decode(*account.get<QByteArray>(DashboardPreferences::key()));
    };
    const QByteArray later = R"({"version":99,"layouts":{"personal.home":[]}})";
    account.set(DashboardPreferences::key(), later);
    EXPECT_THAT(stored().items(home), SizeIs(2));

    // A width of 5 is stored as 6, and people is left out because home doesn't offer it.
    DashboardPreferences::change(account, home, {{covers, 5}, {people, 3}});
    EXPECT_THAT(stored().items(home), ElementsAre(Item{covers, 6}));
    EXPECT_EQ(account.get<QByteArray>(DashboardPreferences::key() + ".unread"), later);

    DashboardPreferences::change(account, evaluations, {{towers, 2}});
    // An empty list takes the entry of its page out, so just the analytics key stays.
    DashboardPreferences::change(account, home, {});
    EXPECT_THAT(stored().layouts, ElementsAre(Key(QString("personal.analytics"))));
}

TEST(Reader, DashboardLayouts)
{
    readDamaged({R"({"layouts":{"personal.home":[{"id":3,"width":6},{"id":1,"width":2}]},"version":1})"},
                [](auto bytes) {
                    DashboardPreferences::decode(QByteArray(bytes.data(), qsizetype(bytes.size()))).items(home);
                });
}
