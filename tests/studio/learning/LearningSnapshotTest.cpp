/*
 * Checks that a learning snapshot comes out of JSON the same whichever way its keys are spelt. One
 * state is parsed through the helper, some of its keys are rewritten in other styles, and the
 * second reading has to equal the first.
 */
#include "learning/LearningSnapshot.h"

#include <gtest/gtest.h>

using namespace Qt::StringLiterals;

namespace {

std::optional<LearningSnapshot> told(const QByteArray& state)
{
    // A parse error is handed on as the snapshot's error, so a single expectation reports both
    // kinds of failure.
    const auto document = records::parse(state.toStdString());
    const auto snapshot = document ? LearningSnapshot::told(document->root()) : tl::unexpected(document.error());
    EXPECT_TRUE(snapshot) << snapshot.error().message();
    return snapshot ? std::optional(*snapshot) : std::nullopt;
}

} // namespace

TEST(LearningSnapshot, Told_KeysInCamelCase_AreThoseOfTheCompanion)
{
    QByteArray state = R"({"attempt": "0E5DD1A1-6A0E-4F8F-8C6C-5B1B9B1C1D1E", "step": "practice", "prompt": "1 + 1",
        "progress": {"practice_solved": 1, "corrections": 0, "transfer_attempts": 0, "transfer_solved": 0,
            "hints_shown": 2, "expansions_solved": 0, "assisted_solved": 0, "patterns": {"added_both": 3}},
        "days": 2, "due_at": 1000.5, "due": false, "assisted": false, "deferred_count": 4,
        "guidance": {"available": ["graphic"]}})";
    const auto usual = told(state);
    ASSERT_TRUE(usual);
    EXPECT_EQ(usual->deferredCount, 4);
    EXPECT_EQ(usual->progress.patterns, (std::map<QString, quint64>{{u"added_both"_s, 3}}));

    // Three spellings are mixed in one document, and hintsShown lies in the nested progress
    // object, so the tolerance has to reach below the top level.
    state.replace("deferred_count", "Deferred_Count").replace("due_at", "dueAt").replace("hints_shown", "hintsShown");
    EXPECT_EQ(told(state), usual);
}
