#include "platform/Worker.h"
#include "support/OffscreenViews.h"

#include <QGuiApplication>
#include <QScopeGuard>

#include <gmock/gmock.h>

int main(int argc, char** argv)
{
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND"))
        qputenv("QT_QUICK_BACKEND", "software");
    const OffscreenViews views;
    qputenv("LP_NUM_THREADS", "1"); // for drawing without a graphics card: other tests use the other cores
    QGuiApplication application(argc, argv);
    const auto lastly = qScopeGuard(&Worker::finishAll);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
