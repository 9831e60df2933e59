#pragma once

#include "platform/Files.h"

/// Has the desktop show an installed studio in its menu, where it also looks for the icon of the studio's windows.
/// `menu` is the folder of the user's menu entries.
FileResult<void> writeMenuEntry(const QString& bundle, const QString& menu);
