#include <QGuiApplication>

#include <gmock/gmock.h>

// Views are tested on a display, which ./test provides where there is none.
int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
