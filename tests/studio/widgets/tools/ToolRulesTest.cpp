/*
 * Pins the rules behind three tools: a countdown, a pool of names to draw from and a stored list
 * of tasks and appointments. The timer is told the time in seconds with each call, so the tests
 * can let it jump. The pool compares names as a reader would, not by their bytes. The list goes
 * from stored bytes to entries and back, and gives nothing for bytes it can't read, so that a
 * caller doesn't write over them.
 */
#include "support/DamagedDocuments.h"
#include "widgets/tools/ToolDrawPool.h"
#include "widgets/tools/ToolListStorage.h"
#include "widgets/tools/ToolTimer.h"

using namespace Qt::StringLiterals;
using namespace testing;
using ToolListStorage::Entry;

TEST(ToolTimer, PausedAndResumed_KeepsItsFractions_AndStaysWhenItIsOver)
{
    ToolTimer timer;
    EXPECT_EQ(timer.left(1000), 1500);
    timer.start(1000);
    // 749.6 seconds have run, so 1500 - 749.6 = 750.4 are left, however long the pause lasts.
    timer.pause(1749.6);
    EXPECT_DOUBLE_EQ(timer.left(5000), 750.4);
    timer.start(5000);
    EXPECT_DOUBLE_EQ(timer.left(5000.4), 750);
    // A time before the start would give more than the full 1500, so the result is capped there;
    // at the other end it stops at 0.
    EXPECT_EQ(timer.left(100), 1500) << "the computer's clock was put back";
    EXPECT_EQ(timer.left(9000), 0);

    timer.pause(9000);
    EXPECT_EQ(timer.left(9001), 0) << "it is still over";
    // Starting a timer that has run out begins a new full round instead of resuming at 0.
    timer.start(9000);
    EXPECT_EQ(timer.left(9000), 1500);
    timer.reset();
    EXPECT_EQ(timer.left(9999), 1500);
}

TEST(ToolDrawPool, Names_AreThoseThatAReaderTellsApart)
{
    // Names are trimmed, empty lines skipped and repeated names kept once, with any kind of line
    // break between them. In the last case the accent is a character of its own in one spelling
    // and part of the letter in the other: both are one name and the first spelling stays, while a
    // small z makes another name.
    const std::pair<QString, QStringList> cases[] = {
        {u""_s, {}},
        {u" \n\t\n"_s, {}},
        {u"Anna\n  Anna \n\nBen"_s, {u"Anna"_s, u"Ben"_s}},
        {u"Anna\r\nBen\rCem\vDana\fElif\u0085Finn\u2028Gül\u2029Hà"_s,
         {u"Anna"_s, u"Ben"_s, u"Cem"_s, u"Dana"_s, u"Elif"_s, u"Finn"_s, u"Gül"_s, u"Hà"_s}},
        {u"Zoe\u0301\nZo\u00E9\nzoe\u0301"_s, {u"Zoe\u0301"_s, u"zoe\u0301"_s}},
    };
    for (const auto& [text, names] : cases)
        EXPECT_EQ(ToolDrawPool::names(text), names) << qPrintable(text);
}

TEST(ToolDrawPool, OnlyOtherNames_AreAChange)
{
    const QString pool = u"Zo\u00E9\nBen"_s;
    // Order, empty lines, repeats and the way an accent is encoded don't count as a change; a
    // missing, added or differently capitalised name does.
    for (const auto& same : {u"Ben\n\nZo\u00E9 "_s, u"Zoe\u0301\nBen\nBen"_s})
        EXPECT_FALSE(ToolDrawPool::changed(pool, same)) << qPrintable(same);
    for (const auto& other : {u"Zo\u00E9"_s, u"Zo\u00E9\nBem"_s, u"Zo\u00E9\nBen\nC"_s, u"Zo\u00E9\nben"_s})
        EXPECT_TRUE(ToolDrawPool::changed(pool, other)) << qPrintable(other);
}

TEST(ToolListStorage, Appointments_StandInOrder_EqualOnesAsTheyCame)
{
    std::optional<QByteArray> data;
    const QDate day(2026, 3, 2);
    // The hours come out of order, and "b" and "d" share 8 o'clock to show that equal times keep
    // the order of adding. The first pair is written out because the loop takes its type from it.
    for (const auto& [title, hour] : {std::pair(u"a"_s, 10), {u"b"_s, 8}, {u"c"_s, 9}, {u"d"_s, 8}})
        data = ToolListStorage::updated(data, [&](QList<Entry>& entries) {
            ToolListStorage::add(entries, {.title = title, .date = QDateTime(day, QTime(hour, 0))});
        });
    QStringList titles;
    const auto entries = ToolListStorage::read(data);
    for (const Entry& entry : *entries)
        titles += entry.title + u' ' + entry.dateText();
    EXPECT_EQ(titles, (QStringList{u"b 2. März 2026, 08:00"_s, u"d 2. März 2026, 08:00"_s, u"c 2. März 2026, 09:00"_s,
                                   u"a 2. März 2026, 10:00"_s}));
}

TEST(ToolListStorage, Appointments_AddedByTwo_StandInOrderToo)
{
    const auto with = [](const std::optional<QByteArray>& data, const QString& title, int hour) {
        return *ToolListStorage::updated(data, [&](QList<Entry>& entries) {
            ToolListStorage::add(entries, {.title = title, .date = QDateTime(QDate(2026, 3, 2), QTime(hour, 0))});
        });
    };
    const QByteArray before = with({}, u"b"_s, 9);
    // Both sides start from the same list with "b" and add one entry each. The joined list has
    // both additions, sorted by time and not by side.
    const auto entries =
        ToolListStorage::read(ToolListStorage::joined(before, with(before, u"a"_s, 8), with(before, u"c"_s, 10)));
    QString titles;
    for (const Entry& entry : *entries)
        titles += entry.title;
    EXPECT_EQ(titles, u"abc"_s);
    // What can't be read as a list is passed on unchanged instead of being merged.
    EXPECT_EQ(ToolListStorage::joined({}, before, "of a later studio"), "of a later studio");
}

TEST(ToolListStorage, Bytes_AreReadAsTheyWereWritten_OrStay)
{
    // The fields stand in alphabetical order without spaces, as they are written, so the bytes can
    // be compared directly below.
    const QByteArray task = R"({"done":true,"id":"E621E1F8-C36C-495A-93FC-0C247A3E6E5F","title":"Ü"})";
    const QByteArray other = R"({"date":794135100.5,"done":false,"id":"00000000-C36C-495A-93FC-0C247A3E6E5F",)"
                             R"("title":"","color":7})";
    const auto entries = ToolListStorage::read("[" + task + "," + other + "]");
    ASSERT_TRUE(entries);
    EXPECT_TRUE(entries->at(0).done && !entries->at(0).date);
    // Dates are seconds since the start of 2001 in UTC: 794135100.5 is 9191 days, which leads to 2
    // March 2026, and 32700.5 seconds, which is 09:05:00.5.
    EXPECT_EQ(entries->at(1).date, QDateTime(QDate(2026, 3, 2), QTime(9, 5, 0, 500), Qt::UTC));
    const auto nothing = [](QList<Entry>&) {};
    EXPECT_EQ(ToolListStorage::updated("[" + task + "]", nothing), "[" + task + "]");
    // No data at all is a new, empty list; empty bytes, the first of the cases below, are spoiled
    // data.
    EXPECT_EQ(ToolListStorage::updated({}, nothing), "[]");

    // Also refused: an object instead of a list, an entry without fields, the same id twice, a
    // missing "done" and a list that breaks off.
    for (const QByteArray& spoiled : {QByteArray(), QByteArray("{}"), QByteArray("[{}]"), "[" + task + "," + task + "]",
                                      "[" + QByteArray(task).replace("\"done\":true,", "") + "]", "[" + task})
        EXPECT_EQ(ToolListStorage::updated(spoiled, nothing), std::nullopt) << spoiled.constData();
}

TEST(Reader, ToolList)
{
    // Whether a damaged list is taken or refused doesn't matter here, so the result is dropped;
    // reading just has to come to an end.
    readDamaged({R"([{"date":794135100.5,"done":true,"id":"E621E1F8-C36C-495A-93FC-0C247A3E6E5F","title":"Ü"}])"},
                [](auto bytes) { ToolListStorage::read(QByteArray(bytes.data(), qsizetype(bytes.size()))); });
}
