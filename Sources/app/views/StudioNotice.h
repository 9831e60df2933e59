#pragma once

#include <QString>

/// Says in a window why the studio doesn't start, and what helps, until the user has read it. It reads no file: the
/// drive they lie on may be the reason.
void showNotice(const QString& reason, const QString& advice);
