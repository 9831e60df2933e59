#pragma once

#include "app/installation/InstallProblem.h"

#include <QUrl>

/// What the studio's folder "Tavvel.app" says of itself in its "Info.plist".
struct StudioBundle {
    qint64 build = 0; ///< rises with every release
    QString version;  ///< as people know it: "1.2.0"
    QUrl updates;     ///< where new releases lie; empty if there is no such place

    /// Any other program is `wrongApp`, and so is a link.
    static InstallResult<StudioBundle> read(const QString& folder);
    static InstallResult<StudioBundle> parse(const QByteArray& info);

    /// The folder that the running program lies in, whatever that is.
    static QString running();
    static QString program(const QString& folder) { return folder + QStringLiteral("/Contents/Linux/BrindorEditor"); }
};

/// A file of a release, as its makers have signed it.
struct SignedFile {
    QString path; ///< from the bundle's folder on: "Contents/Info.plist"
    qint64 size = 0;
    QString digest; ///< its SHA-256
};

/// Where the list of these files lies in the bundle.
inline const QString signaturePath = QStringLiteral("Contents/Signature");

/// The files of a signed list. Another signer's list, or a damaged one, is an `invalidSignature`.
InstallResult<QList<SignedFile>> signedFiles(const QByteArray& list, const QByteArray& key);

/// Makes sure that a bundle holds exactly what this key has signed as that build. It can take the place of another
/// then: its programs are executable, and all of it is on the disk.
InstallResult<void> verifyBundle(const QString& folder, qint64 build, const QByteArray& key);
