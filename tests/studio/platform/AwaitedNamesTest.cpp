/*
 * Searches the project's own sources for co_await expressions that call or build something on the
 * spot, instead of awaiting a named object. The pattern is first tried on short examples, then on
 * each header and source file in three folders.
 */
#include "support/Places.h"

#include <QDirIterator>
#include <QFile>
#include <QRegularExpression>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

/// Whatever is awaited in a text without having a name, also in its examples.
QStringList namelessIn(const QString& text)
{
    // Matches co_await followed by a name or path and an opening bracket, up to the next
    // semicolon. The lookahead lets std::move of a plain name pass if a semicolon or closing
    // bracket follows. A bare name doesn't match, since no bracket opens after it.
    static const QRegularExpression awaited(
        uR"(co_await\s+(?!std::move\(\w+\)\s*[;)])(\w|::|\.|->|[*&<>])*\s*[({][^;]*)"_s);
    QStringList found;
    for (const auto& match : awaited.globalMatch(text))
        found.append(match.captured());
    return found;
}

} // namespace

TEST(AwaitedNames, EveryTask_NamesWhatItAwaits)
{
    EXPECT_THAT(namelessIn(u"x = co_await m_worker.run([path] { return path; });"_s), testing::SizeIs(1));
    // The line break counts as space, so an expression on the next line is found as well.
    EXPECT_THAT(namelessIn(u"if (!co_await\n    read(path))"_s), testing::SizeIs(1));
    EXPECT_THAT(namelessIn(u"co_await Task<>{};"_s), testing::SizeIs(1));
    EXPECT_THAT(namelessIn(u"if (co_await reading) write(co_await std::move(task)); co_await read; f();"_s),
                testing::IsEmpty());

    int files = 0;
    for (const QString& folder : {u"/Sources"_s, u"/VelariUI"_s, u"/tests"_s}) {
        QDirIterator sources(QString::fromUtf8(places::sources) + folder, {u"*.h"_s, u"*.cpp"_s}, QDir::Files,
                             QDirIterator::Subdirectories);
        while (sources.hasNext()) {
            QFile file(sources.next());
            // This file has to be left out, because its examples are what the search looks for.
            if (file.fileName().endsWith("/AwaitedNamesTest.cpp"_L1) || !file.open(QFile::ReadOnly))
                continue;
            ++files;
            const QString nameless = namelessIn(QString::fromUtf8(file.readAll())).join(u'\n');
            EXPECT_EQ(nameless.toStdString(), "")
                << qPrintable(file.fileName()) << ": GCC 12 destroys temporaries of a co_await expression twice";
        }
    }
    // Without this a wrong path would find no files, and the test would pass without having looked
    // at anything.
    EXPECT_GT(files, 500);
}
