#pragma once

#include "app/installation/StudioInstallation.h"
#include "platform/Places.h"

#include "support/Places.h"

#include <QDir>
#include <QProcess>
#include <QTemporaryDir>

#include <gmock/gmock.h>

/// A folder in which studios are made, signed and installed, each a real bundle whose program says which build it
/// is, also in the file "started". That is also all it has for a first page.
class SignedBundles : public testing::Test
{
protected:
    /// The output of one of the commands in "tools".
    static QByteArray tool(const QString& name, const QStringList& arguments)
    {
        QProcess process;
        process.start(QString::fromUtf8(places::sources) + QStringLiteral("/tools/") + name, arguments);
        EXPECT_TRUE(process.waitForFinished() && process.exitCode() == 0)
            << process.readAllStandardError().toStdString();
        return process.readAllStandardOutput();
    }

    /// The file of a new pair of keys.
    QString makeKey(const QString& name) const
    {
        const QString file = path(name);
        EXPECT_EQ(QProcess::execute(QStringLiteral("openssl"), {"genpkey", "-algorithm", "ed25519", "-out", file}), 0);
        return file;
    }

    QString path(const QString& name) const { return m_folder.filePath(name); }

    static void write(const QString& file, const QByteArray& bytes)
    {
        EXPECT_TRUE(makeFolder(QFileInfo(file).path()) && writeFile(file, bytes)) << file.toStdString();
    }

    /// A studio of this build in a folder of its own. `first` is what its program does first, in the shell's words.
    QString makeStudio(int build, const QUrl& updates = {}, const QByteArray& first = tried) const
    {
        const QString studio = path(QStringLiteral("build %1/Tavvel.app").arg(build));
        const QString sources = QString::fromUtf8(places::sources);
        QByteArray info = readFile(sources + QStringLiteral("/cmake/Info.plist.in")).value();
        info.replace("@TAVVEL_IDENTIFIER@", places::identifier().toUtf8());
        info.replace("@BUILD_NUMBER@", QByteArray::number(build));
        info.replace("@PROJECT_VERSION@", "1." + QByteArray::number(build));
        info.replace("@TAVVEL_UPDATES@", updates.toEncoded());
        write(studio + QStringLiteral("/Contents/Info.plist"), info);
        write(StudioBundle::program(studio), "#!/bin/sh\n" + first + "\necho build " + QByteArray::number(build)
                                                 + " | tee -a '" + path(QStringLiteral("started")).toUtf8()
                                                 + "'\nrm -f \"${0%/*/*/*/*}/new\"\n");
        write(studio + QStringLiteral("/Contents/Helpers/BrindorRealtime"), QByteArray(100'000, char(build)));
        for (const char* name : {"Tavvel.desktop", "Tavvel.svg"}) {
            const QString resource = QString::fromLatin1(name);
            write(studio + QStringLiteral("/Contents/Resources/") + resource,
                  readFile(sources + QStringLiteral("/Sources/app/installation/resources/") + resource).value());
        }
        sign(studio, m_key);
        return studio;
    }
    static constexpr const char* tried = "[ \"$1\" = --trial ] && exit";
    static void sign(const QString& studio, const QString& key) { tool(QStringLiteral("sign"), {studio, key}); }

    /// What the installed program says.
    QString installed() const
    {
        QProcess process;
        process.start(StudioBundle::program(installation.target), {});
        return process.waitForFinished() ? QString::fromUtf8(process.readAll()).trimmed() : QString();
    }
    /// What the programs have said that ran.
    QString started() const { return QString::fromUtf8(readFile(path(QStringLiteral("started"))).value_or("")); }
    /// All that lies where studios are installed, hidden or not.
    QStringList inPlace() const
    {
        return QFileInfo(installation.target).dir().entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot);
    }

private:
    QTemporaryDir m_folder;
    const QString m_key = makeKey(QStringLiteral("key.pem"));

protected:
    StudioInstallation installation{path(QStringLiteral("home/opt/Tavvel.app")), path(QStringLiteral("home/menu")),
                                    QByteArray::fromBase64(tool(QStringLiteral("public-key"), {m_key}).trimmed()),
                                    [] { return false; }};
};
