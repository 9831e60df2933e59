/*
 * Reads what a bundle says of itself and checks it against a signed list of files. `verifyBundle`
 * goes from the signature to the names, then to sizes and digests, then to the build, and only at
 * the end sets rights and flushes to disk. Each step relies on the one before it, and the first
 * failure ends the check.
 */
#include "app/installation/StudioBundle.h"

#include "app/installation/StudioSignature.h"
#include "platform/Digest.h"
#include "platform/Places.h"

#include <QCoreApplication>
#include <QDir>
#include <QDirIterator>
#include <QScopeGuard>
#include <QXmlStreamReader>

#include <cerrno>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

using namespace Qt::StringLiterals;

namespace {

// 1 MiB, the limit for "Info.plist" and for the signed list, which are both read into memory
// whole.
constexpr qint64 largestDocument = 1 << 20;

/// The texts in the dictionary of a property list.
std::optional<QHash<QString, QString>> propertyTexts(const QByteArray& document)
{
    QXmlStreamReader xml(document);
    if (!xml.readNextStartElement() || xml.name() != u"plist" || !xml.readNextStartElement() || xml.name() != u"dict")
        return std::nullopt;
    QHash<QString, QString> texts;
    // Each round takes a key and the element after it. The loop also ends on malformed XML, which
    // is why the error is asked for at the end.
    while (xml.readNextStartElement()) {
        if (xml.name() != u"key")
            return std::nullopt;
        const QString key = xml.readElementText();
        if (!xml.readNextStartElement())
            return std::nullopt;
        if (xml.name() == u"string")
            texts[key] = xml.readElementText();
        else
            xml.skipCurrentElement();
    }
    return xml.hasError() ? std::nullopt : std::optional(texts);
}

// Takes "42" and "+42", but neither " 42" nor "1.2". An empty text passes the pattern and then
// fails in the conversion.
std::optional<qint64> wholeNumber(const QString& text)
{
    // Qt would take spaces around it too. A pattern would bring its library to every start.
    const bool bare = std::all_of(text.begin(), text.end(),
                                  [](QChar c) { return c == u'+' || c == u'-' || (c >= u'0' && c <= u'9'); });
    bool ok = false;
    const qint64 number = text.toLongLong(&ok);
    return ok && bare ? std::optional(number) : std::nullopt;
}

/// A path that stays within the bundle, written in one way.
bool isInside(const QString& path) { return path.startsWith(u"Contents/") && QDir::cleanPath(path) == path; }

/// Whether a folder holds these files and, beside folders, nothing else.
bool holdsOnly(const QString& folder, const QSet<QString>& files)
{
    qsizetype found = 0;
    QDirIterator entries(folder, QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot,
                         QDirIterator::Subdirectories);
    while (entries.hasNext()) {
        const QFileInfo entry = entries.nextFileInfo();
        // `isDir` follows links, so a link to a folder needs the second test to reach the refusal
        // below.
        if (entry.isDir() && !entry.isSymLink())
            continue;
        if (!entry.isFile() || entry.isSymLink() || !files.contains(entry.filePath().mid(folder.size() + 1)))
            return false;
        ++found;
    }
    // Every file counted is in the set, so a smaller count means that one is missing: two found of
    // three signed ones give false.
    return found == files.size();
}

bool isUnchanged(const QString& folder, const SignedFile& file)
{
    QFile here(folder + u'/' + file.path);
    // The size comes first, so a file of another length is refused without computing its digest.
    return here.open(QIODevice::ReadOnly) && here.size() == file.size && sha256Text(here) == file.digest;
}

/// What the bundle starts lies in two of its folders.
bool isProgram(const SignedFile& file)
{
    return file.path.startsWith(u"Contents/Linux/") || file.path.startsWith(u"Contents/Helpers/");
}

/// Not every medium that a file may come from keeps its rights. And a download may still be in memory only: after a
/// power cut the new version would be empty, and the old one gone.
FileResult<void> settle(const QString& folder, const SignedFile& file)
{
    const int here = open(QFile::encodeName(folder + u'/' + file.path).constData(), O_RDONLY | O_CLOEXEC);
    const auto closing = qScopeGuard([here] { close(here); });
    // `errno` is read for the return value before the guard closes the descriptor, which could
    // overwrite it.
    if (here < 0 || (isProgram(file) && fchmod(here, 0755) < 0) || fsync(here) < 0)
        return tl::unexpected(problemOf(errno));
    return {};
}

tl::unexpected<InstallProblem> invalid() { return tl::unexpected(InstallProblem(InstallRefusal::invalidSignature)); }

} // namespace

InstallResult<StudioBundle> StudioBundle::parse(const QByteArray& info)
{
    const auto texts = propertyTexts(info);
    const auto build = texts ? wholeNumber(texts->value(u"CFBundleVersion"_s)) : std::nullopt;
    // Without a dictionary there is no build either, so `texts` is only dereferenced when it is
    // set.
    if (!build || texts->value(u"CFBundleIdentifier"_s) != places::identifier()
        || texts->value(u"CFBundleExecutable"_s) != u"BrindorEditor")
        return tl::unexpected(InstallRefusal::wrongApp);
    return StudioBundle{*build, texts->value(u"CFBundleShortVersionString"_s), QUrl(texts->value(u"TavvelUpdates"_s))};
}

InstallResult<StudioBundle> StudioBundle::read(const QString& folder)
{
    const QFileInfo entry(folder);
    if (entry.isSymLink() || (entry.exists() && !entry.isDir()))
        return tl::unexpected(InstallRefusal::wrongApp);
    const auto info = readFile(folder + u"/Contents/Info.plist"_s, largestDocument);
    // Where nothing exists at all, the `missing` goes through instead, so a caller can tell an
    // empty place from another program.
    if (!info && info.error() == FileProblem::missing && entry.exists()) // a folder of something else
        return tl::unexpected(InstallRefusal::wrongApp);
    if (!info)
        return tl::unexpected(info.error());
    return parse(*info);
}

// Two folders up: "/opt/Tavvel.app/Contents/Linux" gives "/opt/Tavvel.app".
QString StudioBundle::running() { return QDir::cleanPath(QCoreApplication::applicationDirPath() + u"/../.."_s); }

InstallResult<QList<SignedFile>> signedFiles(const QByteArray& list, const QByteArray& key)
{
    const auto content = signedContent(list, key);
    if (!content)
        return invalid();
    QList<SignedFile> files;
    const QStringList lines = QString::fromUtf8(*content).split(u'\n', Qt::SkipEmptyParts);
    for (const QString& line : lines) {
        // A line is digest, size and path, parted by single spaces. The path is everything from
        // the third field on, so it may contain spaces itself.
        const SignedFile file{line.section(u' ', 2), line.section(u' ', 1, 1).toLongLong(), line.section(u' ', 0, 0)};
        if (!isInside(file.path) || file.size < 0 || !isSha256Text(file.digest))
            return invalid();
        files.append(file);
    }
    return files;
}

InstallResult<void> verifyBundle(const QString& folder, qint64 build, const QByteArray& key)
{
    // A list that can't be read counts as empty, which leaves the verdict to the signature check.
    const auto files =
        signedFiles(readFile(folder + u'/' + signaturePath, largestDocument).value_or(QByteArray()), key);
    if (!files)
        return tl::unexpected(files.error());
    // The list doesn't name itself, so without this entry `holdsOnly` would take it for a foreign
    // file.
    QSet<QString> paths{signaturePath};
    for (const SignedFile& file : *files)
        paths.insert(file.path);
    const auto unchanged = [&folder](const SignedFile& file) { return isUnchanged(folder, file); };
    if (!holdsOnly(folder, paths) || !std::all_of(files->begin(), files->end(), unchanged))
        return invalid();

    // By now every file present has matched its signed digest, "Info.plist" included, so its build
    // number can be relied on.
    const auto bundle = StudioBundle::read(folder);
    if (!bundle)
        return tl::unexpected(bundle.error());
    // A correctly signed bundle of build 41 is still refused when 42 is expected.
    if (bundle->build != build)
        return invalid();
    for (const SignedFile& file : *files)
        if (const auto settled = settle(folder, file); !settled)
            return tl::unexpected(settled.error());
    return {};
}
