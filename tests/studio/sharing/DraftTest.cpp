/*
 * Checks when a project can become a draft for the service, which of its faults is named, and the
 * JSON that is sent for it.
 */
#include "sharing/DashboardDraft.h"

#include <gmock/gmock.h>

using Issue = DashboardDraft::Issue;

TEST(Draft, OfAProject_NeedsANameThatFits_AndAModeThatTheServiceKnows)
{
    // Twenty of them are 40 units and fit, one letter more makes 41 and doesn't: the limit counts
    // units, not visible characters.
    const QString emoji = QStringLiteral("🦊"); // two units of UTF-16
    // Blanks around the title don't count, so "  ab " is two long and " abc " three, the least
    // that fits. The last case shows that a bad title is reported first.
    const std::tuple<QString, StudioMode, std::optional<Issue>> cases[] = {
        {"  ab ", StudioMode::tower, Issue::title},      {" abc ", StudioMode::moderated, std::nullopt},
        {emoji.repeated(20), StudioMode::tower, {}},     {emoji.repeated(20) + "a", StudioMode::tower, Issue::title},
        {"abc", StudioMode::classic, Issue::unsupportedMode}, {"ab", StudioMode::world, Issue::title},
    };
    for (const auto& [title, mode, issue] : cases) {
        const auto draft = DashboardDraft::of({.title = title, .hasName = true, .mode = mode});
        EXPECT_EQ(draft ? std::nullopt : std::optional(draft.error()), issue) << qPrintable(title);
    }
    // The length would fit, but without hasName the title isn't one that the user gave.
    EXPECT_EQ(DashboardDraft::of({.title = "Unbenannt", .mode = StudioMode::tower}).error(), Issue::title);
    const auto draft = DashboardDraft::of({.title = " abc ", .hasName = true, .mode = StudioMode::moderated});
    EXPECT_EQ(records::write(*draft, {}, records::Order::declared),
              R"({"title":"abc","gameMode":"MODERATED_TOWER","isPublic":false})");
}
