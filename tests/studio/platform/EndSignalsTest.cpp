/*
 * Raises three signals that would normally end the program, and checks that each is reported once
 * through `received` while the test keeps running.
 */
#include "platform/EndSignals.h"
#include "support/Comes.h"


#include <gmock/gmock.h>

#include <csignal>

TEST(EndSignals, SignalArrives_ProgramIsAskedAndGoesOn)
{
    const EndSignals endSignals;
    int asked = 0;
    QObject::connect(&endSignals, &EndSignals::received, [&] { ++asked; });

    for (const int ending : {SIGTERM, SIGINT, SIGHUP}) {
        const int before = asked;
        std::raise(ending);
        EXPECT_TRUE(comes([&] { return asked == before + 1; })) << ending;
    }
}
