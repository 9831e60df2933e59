#pragma once

#include "support/TestHome.h"

/// Lets the views of this program draw with the graphics card's interface into windows that only it sees: programs
/// that run side by side take neither the focus nor the clipboard from one another. This needs a display all the
/// same, which ./test and tools/render provide where there is none. With QT_QUICK_BACKEND=software they draw as without
/// a graphics card. It comes before the application object.
class OffscreenViews
{
public:
    OffscreenViews()
    {
        qputenv("QT_QPA_PLATFORM", "offscreen");
        if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND"))
            qputenv("QT_QUICK_BACKEND", "rhi");
    }

private:
    TestHome m_home; // Qt's cache of shaders breaks when two programs fill it at once
};
