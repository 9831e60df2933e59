/*
 * Tests two value types that put right what they read instead of refusing it. RiskMultiplier pulls
 * whole numbers into the range from 2 to 10, and UniqueQuizRows gives rows with a repeated id a
 * new one, so that every row can be told apart.
 */
#include "questions/RiskMultiplier.h"
#include "questions/UniqueQuizRows.h"

#include <gmock/gmock.h>

namespace
{

struct Row {
    QUuid id;
    static const records::Description<Row>& description()
    {
        static const records::Description<Row> fields{records::field<&Row::id>("id")};
        return fields;
    }
};

// Builds a JSON list of rows with these ids, reads it as UniqueQuizRows and returns the ids that
// came out, in their order.
QList<QString> idsRead(const QList<QString>& ids)
{
    QStringList rows;
    for (const QString& id : ids)
        rows.append(QStringLiteral("{\"id\":\"%1\"}").arg(id));
    const auto read = records::read<UniqueQuizRows<Row>>(('[' + rows.join(u',') + ']').toStdString());
    QList<QString> result;
    for (const Row& row : read.value())
        result.append(uuidText(row.id));
    return result;
}

const QString A = QStringLiteral("AAAAAAAA-0000-4000-8000-ABCDEFABCDEF");
const QString A1 = QStringLiteral("AAAAAAAA-0000-4000-8000-000000000001");
const QString A2 = QStringLiteral("AAAAAAAA-0000-4000-8000-000000000002");
const QString A3 = QStringLiteral("AAAAAAAA-0000-4000-8000-000000000003");
const QString B = QStringLiteral("BBBBBBBB-0000-4000-8000-ABCDEFABCDEF");

} // namespace

TEST(RiskMultiplier, AnyNumber_AssignedOrRead_StaysWithinItsLimits)
{
    const std::pair<const char*, qint64> cases[] = {{"-5", 2}, {"1", 2}, {"7", 7}, {"10", 10}, {"11", 10}};
    for (const auto& [written, expected] : cases)
        EXPECT_EQ(records::read<RiskMultiplier>(written).value(), expected) << written;
    // A fraction is refused and not rounded. Limits apply to whole numbers alone.
    EXPECT_FALSE(records::read<RiskMultiplier>("2.5"));
    EXPECT_EQ(records::write(RiskMultiplier(50)).value(), "10");
}

TEST(UniqueQuizRows, RepeatedIds_GetTheNextFreeNumber_FirstRowKeepsItsOwn)
{
    EXPECT_EQ(idsRead({A, B}), (QList<QString>{A, B}));
    EXPECT_EQ(idsRead({A, A, A}), (QList<QString>{A, A1, A2}));
    // The second row can't become A1, since a later row already has that id, so it takes A2 and
    // the last one A3.
    EXPECT_EQ(idsRead({A, A, A1, A}), (QList<QString>{A, A2, A1, A3}));
}
