#pragma once

#include "app/installation/StudioInstallation.h"

/// Comes first when the installed studio starts. A newer one that waits is started instead; it stays only if it shows
/// its first page, and until then this one does too. So whatever happens, the place that the desktop's menu knows holds
/// a studio that has worked here.
///
/// Gives whether there is another studio now, so that this one ends. Where the newer one has failed, it is gone, and
/// those preferences say why. `tellOfDelay` is called when the user has seen nothing for a while; a window that it shows
/// is kept alive.
bool startSuccessor(StudioInstallation installation, const QString& preferences, const QStringList& arguments,
                    const std::function<void()>& tellOfDelay);
