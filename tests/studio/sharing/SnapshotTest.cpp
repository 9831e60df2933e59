/*
 * Checks how an answer of the towers service is decoded, what can be told about its completeness,
 * and which cover addresses are accepted. Most cases start from one good sample, change a few
 * places in it and decode the resulting bytes, so each case shows the effect of just its changes.
 * Cover addresses are compared with the hosts of a service that the test makes up. The reader also
 * gets damaged forms of the sample.
 */
#include "sharing/DashboardSnapshot.h"
#include "support/DamagedDocuments.h"
#include "support/SampleTowers.h"

#include <gmock/gmock.h>

using namespace testing;
using Problem = SnapshotProblem;

namespace {

/// Puts a value into a document, at a place like "items.0.structure.stageCount"; null takes it out.
QJsonValue changed(const QJsonValue& in, const QStringList& place, const QJsonValue& value)
{
    // The end of the way: the new value replaces whatever was here.
    if (place.isEmpty())
        return value;
    const QString step = place.first();
    // Qt hands out arrays and objects as copies, so a change deep inside has to be put back at
    // each level on the way up. "items.0.structure.stageCount" passes an object, an array and two
    // more objects.
    if (in.isArray()) {
        QJsonArray list = in.toArray();
        list[step.toInt()] = changed(list[step.toInt()], place.mid(1), value);
        return list;
    }
    QJsonObject object = in.toObject();
    // Only the last step removes. On the way there a null value is just passed on.
    if (place.size() == 1 && value.isNull())
        object.remove(step);
    else
        object[step] = changed(object[step], place.mid(1), value);
    return object;
}

using Changes = std::vector<std::pair<QString, QJsonValue>>;

// Each call begins with a fresh sample and applies the changes in their order.
std::optional<Problem> problemWith(const Changes& changes)
{
    QJsonValue document = sampleTowers();
    for (const auto& [place, value] : changes)
        document = changed(document, place.split('.'), value);
    const auto read = DashboardSnapshot::decode(bytesOf(document.toObject()));
    return read ? std::nullopt : std::optional(read.error());
}

// A default QJsonValue is null, which changed() takes as the wish to remove the field.
const QJsonValue none;

} // namespace

TEST(Snapshot, Decode_TakesOnlyWhatIsConsistent)
{
    // The umlauts are 256 bytes in UTF-8 and just pass as an ID; with one more letter they don't.
    // The cursor has the greatest length that is taken.
    const QString umlauts(128, u'ä'), cursor(4000, 'c');
    // Two kinds of failure are kept apart. Unreadable is what has the wrong form, such as a
    // stageCount of 2.5 or a time without a zone. An invalid response can be read but breaks a
    // rule: 9007199254740992 is 2^53, one above the greatest count allowed, and hasNextPage and
    // nextCursor have to come together. Items or summary may be missing, but not both. The last
    // two cases differ only in the tower that bestRated names, so that decides whether 1500 plays
    // are enough.
    const std::pair<Changes, std::optional<Problem>> cases[] = {
        {{}, std::nullopt},
        {{{"success", false}}, Problem::invalidResponse},
        {{{"success", none}}, Problem::unreadable},
        {{{"items", none}}, std::nullopt},
        {{{"summary", none}}, std::nullopt},
        {{{"items", none}, {"summary", none}}, Problem::invalidResponse},
        {{{"items.1.workspaceId", "0"}}, Problem::invalidResponse},
        {{{"items.1.workspaceId", umlauts}}, std::nullopt},
        {{{"items.1.workspaceId", umlauts + "a"}}, Problem::invalidResponse},
        {{{"items.0.displayVersionId", "v4"}}, Problem::invalidResponse},
        {{{"items.0.displayVersion.version", 0}}, Problem::invalidResponse},
        {{{"items.0.liveVersion.version", 0}}, Problem::invalidResponse},
        {{{"items.0.derivedWorkState", "GONE"}}, Problem::unreadable},
        {{{"items.0.familyUpdatedAt", "2026-02-12T08:30:00.5Z"}}, Problem::unreadable},
        {{{"items.0.familyUpdatedAt", "2026-02-12T08:30:00"}}, Problem::unreadable},
        {{{"items.0.familyUpdatedAt", "2026-02-12T08:30:00+01:00"}}, std::nullopt},
        {{{"items.0.structure.stageCount", 2.5}}, Problem::unreadable},
        {{{"items.0.structure.stageCount", qint64(9007199254740991)}}, std::nullopt},
        {{{"items.0.structure.stageCount", qint64(9007199254740992)}}, Problem::invalidResponse},
        {{{"items.0.performance.playerFeedbackScale", 5}}, Problem::invalidResponse},
        {{{"items.0.performance.playerFeedbackAverage", none}}, Problem::invalidResponse},
        {{{"items.0.performance.playerFeedbackAverage", 10.5}}, Problem::invalidResponse},
        {{{"items.0.performance.unreadPlayerFeedbackCount", 13}}, Problem::invalidResponse},
        {{{"total", 2}}, Problem::invalidResponse},
        {{{"nextCursor", "c"}}, Problem::invalidResponse},
        {{{"hasNextPage", true}}, Problem::invalidResponse},
        {{{"hasNextPage", true}, {"nextCursor", cursor}}, std::nullopt},
        {{{"hasNextPage", true}, {"nextCursor", cursor + "c"}}, Problem::invalidResponse},
        {{{"hasNextPage", true}, {"nextCursor", ""}}, Problem::invalidResponse},
        {{{"summary.mostPlayed.completedPlayCount", 0}}, Problem::invalidResponse},
        {{{"summary.bestRated.ratingCount", 4}}, Problem::invalidResponse},
        {{{"summary.completedPlayCount", 1500}}, Problem::invalidResponse}, // less than both highlights have
        {{{"summary.completedPlayCount", 1500}, {"summary.bestRated.workspaceId", "a"}}, std::nullopt},
    };
    // The message names the place changed last. The first case has no changes, and back() on an
    // empty vector is undefined.
    for (const auto& [changes, problem] : cases)
        EXPECT_EQ(problemWith(changes), problem) << (changes.empty() ? "" : qPrintable(changes.back().first));
    // Fifty towers are the most a snapshot may have, the same number that a page is asked for.
    EXPECT_TRUE(DashboardSnapshot::decode(bytesOf(sampleTowers(50))));
    EXPECT_FALSE(DashboardSnapshot::decode(bytesOf(sampleTowers(51))));

    // JSON allows blanks after the document, so filling up with them changes the size and nothing
    // else. The limit itself still passes, one byte more doesn't.
    QByteArray largest = bytesOf(sampleTowers());
    largest.append(DashboardSnapshot::byteLimit - largest.size(), ' ');
    EXPECT_TRUE(DashboardSnapshot::decode(largest));
    EXPECT_EQ(DashboardSnapshot::decode(largest + ' ').error(), Problem::invalidResponse);
}

TEST(Snapshot, Coverage_IsKnownOnlyWithATotalOrAnotherPage)
{
    using enum DashboardSnapshot::Coverage;
    // The fields are changed after decoding, so the rules of decode() don't interfere and each
    // state can be looked at alone.
    auto snapshot = DashboardSnapshot::decode(bytesOf(sampleTowers())).value();
    EXPECT_EQ(snapshot.coverage(), complete);
    snapshot.total = 4;
    EXPECT_EQ(snapshot.coverage(), partial);
    // With neither a total nor a cursor nobody can tell whether towers are missing. A cursor alone
    // proves that there are more.
    snapshot.total.reset();
    EXPECT_EQ(snapshot.coverage(), unknown);
    snapshot.nextCursor = "c";
    EXPECT_EQ(snapshot.coverage(), partial);
}

TEST(Tower, Cover_IsOnlyFetchedFromWhereTheServiceKeepsIt)
{
    // Each host has its own place for covers: the first two keep them below /media/towers, the
    // third below /towers, the last below /brindor-media/towers.
    const WebService service{"play.example", "test.example", "media.example", "s3.example"};
    // The text is judged as it is written: "%74owers" would decode to "towers" and is refused, as
    // are capitals in the scheme or host. Port 443 may be named since it is the default of https.
    // A query is fine on the media host, where it can carry a signature, but not on a path
    // relative to the service.
    const std::pair<QString, bool> cases[] = {
        {"/media/towers/k-1/cover.webp", true},
        {"/media/towers/k-1/cover.webp?x=1", false},
        {"https://play.example:443/media/towers/k/covers/file", true},
        {"https://test.example/media/towers/k/covers/file.jpeg", true},
        {"https://play.example/media/towers/k/covers/file.gif", false},
        {"https://play.example/media/towers/k/covers/file.PNG", false},
        {"https://play.example/media/towers/k.k/cover.png", false},
        {"https://play.example/towers/k/cover.png", false},
        {"https://media.example/towers/k/cover.png?signed=%2Fa", true},
        {"https://s3.example/brindor-media/towers/k/cover.png", true},
        {"https://s3.example/towers/k/cover.png", false},
        {"https://media.example/%74owers/k/cover.png", false},
        {"https://media.example/towers/../k/cover.png", false},
        {"https://media.example/towers/k/cover.png\n", false},
        {"HTTPS://media.example/towers/k/cover.png", false},
        {"http://media.example/towers/k/cover.png", false},
        {"https://MEDIA.example/towers/k/cover.png", false},
        {"https://media.example:8443/towers/k/cover.png", false},
        {"https://a@media.example/towers/k/cover.png", false},
        {"https://other.example/towers/k/cover.png", false},
        {"https://media.example/towers/k/cover.png?" + QString(4096, 'a'), false},
        {"", false},
    };
    for (const auto& [text, accepted] : cases) {
        const QUrl url = dashboardCoverURL(text, service);
        EXPECT_EQ(!url.isEmpty(), accepted) << qPrintable(text);
        if (accepted) {
            // The address must come out unchanged, apart from the host put before a relative one.
            // If %2F in the query were decoded, a signature might no longer match.
            EXPECT_TRUE(url.toString(QUrl::FullyEncoded).endsWith(text));
        }
    }
    // Without hosts there is nothing to complete a relative address with.
    EXPECT_TRUE(dashboardCoverURL("/media/towers/k/cover.webp", {}).isEmpty()) << "a build without a service";

    // A cover that comes with the studio has a valid address but isn't fetched. Its motif follows
    // from the path alone, so it needs no service; a tower without a cover gets sakura.
    DashboardTower tower{.coverImageUrl = "/assets/game/tower-settings/momiji-tower/cover-960.webp"};
    EXPECT_FALSE(tower.coverURL(service).isEmpty());
    EXPECT_TRUE(tower.remoteCover(service).isEmpty()) << "the studio has it";
    EXPECT_EQ(tower.motif(service), DashboardCover::momiji);
    EXPECT_EQ(tower.motif({}), DashboardCover::momiji) << "in a build without the service";
    EXPECT_EQ(DashboardTower().motif(service), DashboardCover::sakura);
}

TEST(Reader, TowersOfTheWebService)
{
    // The result is dropped: what counts is that decoding gets through each damaged document.
    readDamaged({bytesOf(sampleTowers()).toStdString()}, [](auto bytes) { DashboardSnapshot::decode(bytes); });
}
