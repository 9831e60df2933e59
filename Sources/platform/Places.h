#pragma once

#include "platform/Files.h"

/// Where the studio keeps things.
namespace places {

/// The program's name towards the desktop, in its bundle and in the names of its preferences.
QString identifier();

/// Projects, groups and accounts: `$XDG_DATA_HOME/Brindor Editor`.
QString data();

/// What can be made anew: `$XDG_CACHE_HOME/Brindor Editor`.
QString cache();

/// The file of a set of preferences; without a name that of the whole studio.
QString preferences(const QString& name = identifier());

/// The companion program, which lies beside this one in its bundle.
QString companion();

/// For locks and sockets of this session: a folder that nobody else can enter.
FileResult<QString> runtime();

} // namespace places
