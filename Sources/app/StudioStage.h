#pragma once

#include <optional>
#include <variant>

/// What the studio's window shows, and on the way to what it is. Moments are seconds of `Surroundings::uptime`.
class StudioStage
{
public:
    enum class Destination {
        none, ///< still at the door
        dashboard,
        workspace,
        desk
    };

    struct Entry { ///< the entry panel, which may play its opening
        bool animated;
        friend bool operator==(const Entry&, const Entry&) = default;
    };
    struct Handoff { ///< the user has signed in
        double since;
        friend bool operator==(const Handoff&, const Handoff&) = default;
    };
    struct Emerging { ///< the destination rises in
        Destination destination;
        double since;
        friend bool operator==(const Emerging&, const Emerging&) = default;
    };
    struct Arriving { ///< the entry panel departs while the destination arrives
        Destination destination;
        double since;
        friend bool operator==(const Arriving&, const Arriving&) = default;
    };
    struct Ready {
        Destination destination;
        friend bool operator==(const Ready&, const Ready&) = default;
    };

    StudioStage(Entry stage) : m_stage(stage) {}
    StudioStage(Handoff stage) : m_stage(stage) {}
    StudioStage(Emerging stage) : m_stage(stage) {}
    StudioStage(Arriving stage) : m_stage(stage) {}
    StudioStage(Ready stage) : m_stage(stage) {}

    template <class Stage>
    const Stage* as() const
    {
        return std::get_if<Stage>(&m_stage);
    }
    Destination destination() const;
    /// Whether the user hasn't come in yet.
    bool atTheDoor() const { return as<Entry>() || as<Handoff>(); }

    /// When the stage ends by itself, and the one that follows.
    struct End {
        double at;
        Ready next;
    };
    std::optional<End> end() const;

    friend bool operator==(const StudioStage&, const StudioStage&) = default;

private:
    std::variant<Entry, Handoff, Emerging, Arriving, Ready> m_stage;
};
