/*
 * Checks when a search or an announcement of NearbyDiscovery may begin and what ends it, with a
 * fake radio, a clock set by hand and a local socket that plays the companion. Room states written
 * to the socket reach the link, and they decide whom discovery may look for. What the radio finds
 * is played by calling the callback that it was given. The test of NearbyHint needs none of this
 * and checks which labels are taken.
 */
#include "drafts/nearby/NearbyDiscovery.h"

#include "support/Comes.h"
#include "support/TestSurroundings.h"

#include <QCoroTask>
#include <QLocalServer>
#include <QLocalSocket>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

namespace {

// Keeps the last request and nothing more: a test reads the labels and calls receive itself, with
// a set for what is seen or std::nullopt for a radio that fails.
struct TestRadio : NearbyRadio {
    QSet<QString> labels; ///< announced or looked for
    Receive receive;

    void advertise(const QString& label, Receive to) override { labels = {label}, receive = to; }
    void browse(const QSet<QString>& wanted, Receive to) override { labels = wanted, receive = to; }
    void stop() override { labels.clear(); }
};

// Members are built in the order they are declared: link needs folder and surroundings, and
// discovery needs link and radio, so those must stay above them.
struct NearbyDiscoveryTest : testing::Test {
    QTemporaryDir folder;
    QLocalServer companion;
    QLocalSocket* studio = nullptr;
    TestSurroundings surroundings;
    RealtimeLink link{folder.filePath(u"live.sock"_s), QUuid(), std::make_shared<EditorTrace>(surroundings)};
    TestRadio radio;
    // Discovery asks its lambda for the time, so adding to this ages hints without any waiting.
    NearbyInstant now = 1000s;
    NearbyDiscovery discovery{link, radio, [this] { return now; }};
    const QUuid room = QUuid::createUuid();
    // User 3 is the one whom SetUp lets invite. The tests use user 9 for somebody whom the room
    // doesn't allow.
    const NearbyAction accept = NearbyAccept{room, 3};
    int changes = 0;

    void SetUp() override
    {
        QObject::connect(&discovery, &NearbyDiscovery::changed, [this] { ++changes; });
        // The companion must listen before the link connects, or there is nobody to connect to.
        companion.listen(folder.filePath(u"live.sock"_s));
        link.connect();
        ASSERT_TRUE(comes([&] { return companion.hasPendingConnections(); }));
        studio = companion.nextPendingConnection();
        studio->write("{\"ready\":true}\n");
        invite(3);
    }
    /// The companion tells who has invited into the room.
    void invite(int user)
    {
        int told = 0;
        const auto listening = QObject::connect(&link, &RealtimeLink::changed, [&] { ++told; });
        studio->write("{\"room\":\"" + room.toByteArray(QUuid::WithoutBraces)
                      + "\",\"state\":{\"invite\":" + QByteArray::number(user) + ",\"pending\":false}}\n");
        // On a second call the room is known already, so only the signal shows that the new state
        // has arrived.
        ASSERT_TRUE(comes([&] { return told > 0 && link.rooms().contains(room); }));
        QObject::disconnect(listening);
    }
    NearbyHint hint(std::chrono::seconds remaining) const
    {
        // Made from a fresh label as if a friend had sent it, so that the remaining time can be
        // chosen. It must be above zero and at most 60 s, since trusted gives nothing otherwise.
        return *NearbyHint::trusted(NearbyHint::fresh(now).label, remaining, now);
    }
};

} // namespace

TEST(NearbyHint, Trusted_OnlyALabelAsWeMakeThem_IsTaken)
{
    const QString id = u"0a1b2c3d-0a1b-4c3d-8a1b-0a1b2c3d4e5f"_s;
    const auto taken = [](const QString& label, std::chrono::nanoseconds remaining = 60s) {
        return NearbyHint::trusted(label, remaining, 5s).has_value();
    };
    // The remaining time counts from the moment of receipt: 60 s left at 5 s make an end at 65 s.
    // A nanosecond more than 60 s is refused.
    EXPECT_EQ(NearbyHint::trusted(u"kv1-"_s + id, 60s, 5s)->expires, 65s);
    EXPECT_FALSE(taken(u"kv1-"_s + id, 60s + 1ns));
    EXPECT_FALSE(taken(u"kv1-"_s + id, 0s));
    // QUuid itself would read upper case and, below, braces. Labels are compared as text, so just
    // one spelling may pass.
    EXPECT_FALSE(taken(u"kv1-"_s + id.toUpper()));
    EXPECT_FALSE(taken(u"kv2-"_s + id));
    EXPECT_FALSE(taken(u"kv1-{"_s + id + u'}'));
    EXPECT_FALSE(taken(u"kv1-"_s + id.chopped(1)));
    EXPECT_FALSE(taken(u"kv1-0a1b2c3d-0a1b-1c3d-8a1b-0a1b2c3d4e5f"_s)); // made of a time
    // The fourth group begins with c, but the variant of a random UUID needs 8, 9, a or b there.
    EXPECT_FALSE(taken(u"kv1-0a1b2c3d-0a1b-4c3d-ca1b-0a1b2c3d4e5f"_s));
}

TEST_F(NearbyDiscoveryTest, Scan_FriendIsSeen_CanBeConfirmedOnce)
{
    const NearbyHint wanted = hint(30s);
    ASSERT_TRUE(discovery.scanAfterConsent({{wanted, accept}, {hint(60s), NearbyAccept{room, 9}}}));
    EXPECT_EQ(radio.labels, QSet<QString>{wanted.label}) << "the room doesn't allow the other";
    EXPECT_TRUE(discovery.matches().isEmpty());
    radio.receive(QSet<QString>{wanted.label});
    ASSERT_EQ(discovery.matches().size(), 1);
    // Just the find has been told: neither the room's state in SetUp nor the start of the search
    // emitted changed.
    EXPECT_EQ(changes, 1);

    const NearbyMatch match = discovery.matches().first();
    // The search ends with this call, before the companion has read the join message, so the same
    // match can't be used twice.
    const auto confirming = discovery.confirm(match);
    EXPECT_FALSE(discovery.active());
    ASSERT_TRUE(comes([&] { return studio->canReadLine() && studio->readLine().contains("\"join\""); }));
    EXPECT_FALSE(QCoro::waitFor(discovery.confirm(match)));
}

TEST_F(NearbyDiscoveryTest, Scan_WhatNobodyCanBeFoundBy_IsRefused)
{
    EXPECT_FALSE(discovery.scanAfterConsent({}));
    EXPECT_FALSE(discovery.scanAfterConsent({{hint(30s), NearbyAccept{room, 9}}}));
    const NearbyHint expired = hint(30s);
    // The hint ends exactly now, and that already counts as expired.
    now += 30s;
    EXPECT_FALSE(discovery.scanAfterConsent({{expired, accept}}));
    const NearbyHint twice = hint(30s);
    // The same label with another end is still a duplicate.
    EXPECT_FALSE(discovery.scanAfterConsent({{twice, accept}, {{twice.label, now + 5s}, accept}}));
    QList<NearbyDiscovery::Target> targets;
    while (targets.size() < 64)
        targets.append({hint(30s), accept});
    EXPECT_TRUE(discovery.scanAfterConsent(targets));
    targets.append({hint(30s), accept});
    EXPECT_FALSE(discovery.scanAfterConsent(targets));
    // The scan with 64 targets, the most that are taken, was under way. The refused one after it
    // has ended it.
    EXPECT_FALSE(discovery.active());
}

TEST_F(NearbyDiscoveryTest, Search_EndsWithItsTimeItsRoomOrItsRadio)
{
    const NearbyHint wanted = hint(30s);
    const auto search = [&] {
        ASSERT_TRUE(discovery.scanAfterConsent({{wanted, accept}, {hint(60s), accept}}));
        radio.receive(QSet<QString>{wanted.label});
        ASSERT_FALSE(discovery.matches().isEmpty());
    };
    search();
    // Copied, because the next search replaces the radio's callback.
    const auto late = radio.receive;
    radio.receive(std::nullopt);
    EXPECT_FALSE(discovery.active());

    search();
    late(std::nullopt); // of the search before
    EXPECT_TRUE(discovery.active());
    // The room's invitation is now from user 4, so accepting that of user 3 is no longer possible
    // and the search has lost its ground.
    invite(4);
    EXPECT_FALSE(discovery.active());

    invite(3);
    search();
    // The second target would last 60 s, yet the search is over after 30 s. The match is gone at
    // once; the search itself ends from the event loop, hence the waiting.
    now += 30s;
    EXPECT_TRUE(discovery.matches().isEmpty());
    EXPECT_TRUE(comes([&] { return !discovery.active(); }));
    EXPECT_TRUE(radio.labels.isEmpty());
}

TEST_F(NearbyDiscoveryTest, Advertise_LastsAMinuteAndAsLongAsTheLink)
{
    const auto hint = discovery.advertiseAfterConsent();
    ASSERT_TRUE(hint);
    EXPECT_EQ(hint->expires, now + 60s);
    EXPECT_EQ(radio.labels, QSet<QString>{hint->label});
    changes = 0;
    // Unlike a search, an announcement doesn't depend on who invites into a room.
    invite(5);
    EXPECT_EQ(changes, 0);
    EXPECT_TRUE(discovery.active());
    link.close();
    EXPECT_FALSE(discovery.active());
    EXPECT_EQ(changes, 1);
    EXPECT_FALSE(discovery.advertiseAfterConsent());
}
