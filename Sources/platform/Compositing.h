#pragma once

/// Whether the desktop shows what lies behind the transparent parts of a window. Others would leave them black. It
/// comes after the application object.
bool showsThroughWindows();
