/*
 * Runs a program's tests inside a home of their own.
 */
#include "support/TestHome.h"

#include <gmock/gmock.h>

int main(int argc, char** argv)
{
    const TestHome home;
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
