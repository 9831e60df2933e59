#include "platform/Worker.h"
#include "support/TestHome.h"

#include <QGuiApplication>
#include <QScopeGuard>

#include <gmock/gmock.h>

/// Asked by the sanitizers. A library of libav's makes a locale while it is loaded and never gives its name back.
extern "C" const char* __lsan_default_suppressions();
const char* __lsan_default_suppressions() { return "leak:__argz_add_sep"; }

int main(int argc, char** argv)
{
    const TestHome home;
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    const auto lastly = qScopeGuard(&Worker::finishAll);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
