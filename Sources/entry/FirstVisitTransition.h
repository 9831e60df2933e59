#pragma once

#include <optional>
#include <variant>

/// How far the panel of the first visit has opened. Whatever moves in it reads its time from here, and closing runs
/// that time back from where it stands. Moments are seconds of `Surroundings::uptime`.
class FirstVisitTransition
{
public:
    static constexpr double duration = 1.1;     ///< seconds from closed to open
    static constexpr double interactive = 0.94; ///< from then on the panel takes input

    struct Idle { ///< the sign-in screen alone
        friend bool operator==(const Idle&, const Idle&) = default;
    };
    struct Checking { ///< the account is being read to find out whether this is a first visit
        friend bool operator==(const Checking&, const Checking&) = default;
    };
    struct Opening {
        double start;
        friend bool operator==(const Opening&, const Opening&) = default;
    };
    struct Choosing { ///< fully open
        friend bool operator==(const Choosing&, const Choosing&) = default;
    };
    struct Closing {
        double start;
        double duration; ///< the panel's time when it began to close
        friend bool operator==(const Closing&, const Closing&) = default;
    };

    template <class Stage>
    requires std::is_aggregate_v<Stage> // QML would make one of anything
    FirstVisitTransition(Stage stage) : m_stage(stage)
    {
    }
    FirstVisitTransition() = default;

    double time(double now) const;
    bool expanded() const { return running() || is<Choosing>(); }
    bool running() const { return is<Opening>() || is<Closing>(); }
    bool acceptsInput(double now) const { return !is<Closing>() && time(now) >= interactive; }

    struct End;
    /// When the panel has opened or closed, and what follows; nothing while it doesn't move.
    std::optional<End> end() const;

    template <class Stage>
    bool is() const
    {
        return std::holds_alternative<Stage>(m_stage);
    }

    /// The panel's time once a closing that began at `from` has run for so many seconds.
    static double returning(double from, double elapsed);
    /// How far the tiles of the brand mark stand up: they sink and rise once while the panel opens.
    static double tileLift(double time);

    friend bool operator==(const FirstVisitTransition&, const FirstVisitTransition&) = default;

private:
    std::variant<Idle, Checking, Opening, Choosing, Closing> m_stage;
};

struct FirstVisitTransition::End {
    double at;
    FirstVisitTransition next;
};
