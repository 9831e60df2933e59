#pragma once

#include <QDir>
#include <QTemporaryDir>

/// A home of its own for one test program. Tests that run side by side share no data, settings or caches, and never
/// touch those of the person who runs them.
class TestHome
{
public:
    TestHome()
    {
        for (const char* place : {"XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME", "XDG_RUNTIME_DIR"}) {
            const QString folder = m_folder.filePath(QString::fromLatin1(place));
            QDir().mkdir(folder);
            QFile::setPermissions(folder, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
            qputenv(place, QFile::encodeName(folder));
        }
    }

private:
    QTemporaryDir m_folder;
};
