/*
 * Decides from the room state and the directory that a link holds whether an invitation may be
 * sent or followed, and sends it as a room command. `submit` asks `allows` first, which checks the
 * link and the room and lets `Allowing` judge the kind of action. Only what passes becomes an
 * `Invite` or a `Join` inside a `RoomCommand`.
 */
#include "platform/realtime/NearbyAction.h"

namespace {

bool isFriend(const records::Value& directory, std::uint8_t user)
{
    // The profiles are keyed by the number as text: user 7 is under "7". Somebody without a
    // profile is no friend.
    const records::Value* const profiles = directory.find("profiles");
    const records::Value* const profile = profiles ? profiles->find(std::to_string(user)) : nullptr;
    return profile && memberOf<bool>(*profile, "friend") == true;
}

struct Allowing {
    const RealtimeLink& link;
    const records::Value& state;

    bool operator()(const NearbyAccept& action) const
    {
        // `pending` has to be there and false; a state without it doesn't allow the action.
        return memberOf<int>(state, "invite") == action.inviter && memberOf<bool>(state, "pending") == false;
    }
    bool operator()(const NearbyInvite& action) const
    {
        // A game that is led takes in guests only between two questions.
        const records::Value* const question = state.find("question");
        // The question has to be there and null. If it is missing, a led game lets nobody in
        // either.
        if (memberOf<bool>(state, "coordinated") == true && !(question && question->isNull()))
            return false;
        // Without a readable list of members nobody is invited, as the guest might be in the room
        // already.
        const auto members = memberOf<std::vector<int>>(state, "members");
        return members && std::find(members->begin(), members->end(), action.guest) == members->end()
               && isFriend(link.directory().value, action.guest);
    }
};

struct Join {
    static constexpr std::string_view caseName = "join";
    static const records::Description<Join>& description()
    {
        static const records::Description<Join> fields{};
        return fields;
    }
};
struct Invite {
    static constexpr std::string_view caseName = "invite";
    static const records::Description<Invite>& description()
    {
        static const records::Description<Invite> fields{records::field<&Invite::user>("user")};
        return fields;
    }
    std::uint8_t user = 0;
};
struct Command : std::variant<Join, Invite> {
    using variant::variant;
    static constexpr std::string_view tag = "op";
};
struct RoomCommand {
    static const records::Description<RoomCommand>& description()
    {
        static const records::Description<RoomCommand> fields{
            records::field<&RoomCommand::type>("type"),
            records::field<&RoomCommand::id>("id"),
            records::field<&RoomCommand::command>("command"),
        };
        return fields;
    }
    QUuid id;
    Command command;
    std::string type = "room";
};

QUuid roomOf(const NearbyAction& action)
{
    return std::visit([](const auto& held) { return held.room; }, action);
}

} // namespace

bool allows(const RealtimeLink& link, const NearbyAction& action)
{
    const auto room = link.rooms().find(roomOf(action));
    // The order matters: the room's state may be read only once the room is known to exist.
    return link.ready() && room != link.rooms().end() && std::visit(Allowing{link, room->second.value}, action);
}

QFuture<RealtimeLink::Reply> submit(RealtimeLink& link, const NearbyAction& action)
{
    // The state may have changed since the caller last asked. A finished future lets a refusal
    // arrive the same way as an answer.
    if (!allows(link, action))
        return QtFuture::makeReadyFuture(RealtimeLink::Reply(tl::unexpected(RealtimeLink::Failure::rejected)));
    const auto* const invite = std::get_if<NearbyInvite>(&action);
    // An accepted invitation sends just the room: the inviter's number serves the check in
    // `Allowing` and doesn't go out.
    return link.send(RoomCommand{roomOf(action), invite ? Command(Invite{invite->guest}) : Command(Join())});
}
