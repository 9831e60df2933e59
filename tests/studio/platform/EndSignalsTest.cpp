#include "platform/EndSignals.h"

#include <QtCore/qtestsupport_core.h>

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
        EXPECT_TRUE(QTest::qWaitFor([&] { return asked == before + 1; })) << ending;
    }
}
