/*
 * Checks that following an object reports a change once, and that moving on ends what was
 * connected to the one before.
 */
#include "platform/Followed.h"

#include <gtest/gtest.h>

TEST(Followed, Object_TakenTwiceLeftAndGone_IsHeardOnceOrNotAtAll)
{
    QObject follower;
    Followed<QObject> followed;
    int heard = 0;
    // Connects only after a change: a second connection would count one renaming twice. Nothing
    // here disconnects, so change has to.
    const auto follow = [&](QObject* object) {
        const bool another = followed.change(object, &follower);
        if (another && object)
            QObject::connect(object, &QObject::objectNameChanged, &follower, [&heard] { ++heard; });
        return another;
    };
    QObject first;
    auto second = std::make_unique<QObject>();

    EXPECT_FALSE(follow(nullptr)) << "there was none before";
    EXPECT_TRUE(follow(&first));
    EXPECT_FALSE(follow(&first));
    first.setObjectName("Elbe");
    EXPECT_EQ(heard, 1);

    EXPECT_TRUE(follow(nullptr));
    first.setObjectName("Oder");
    EXPECT_EQ(heard, 1);

    EXPECT_TRUE(follow(second.get()));
    second.reset();
    // The pointer is already null, yet the next change to null still counts as one.
    EXPECT_EQ(followed, nullptr);
    EXPECT_TRUE(follow(nullptr)) << "who shows it has to learn that it is gone";
    EXPECT_FALSE(follow(nullptr));
}
