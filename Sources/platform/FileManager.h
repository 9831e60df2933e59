#pragma once

#include <QString>

/// Shows a file or folder in the desktop's file manager, selected in the folder it lies in. Where the file manager can't
/// do that, it shows that folder.
void showInFileManager(const QString& path);
