/*
 * Derives from the stage alone where it leads and when it is over; nothing here changes it.
 */
#include "app/StudioStage.h"

#include "entry/FirstVisitTransition.h"
#include "VelariUI/Motion/Durations.h"

StudioStage::Destination StudioStage::destination() const
{
    return std::visit(
        []<class Stage>(const Stage& stage) {
            // Entry and Handoff have no such member and give `none`.
            if constexpr (requires { stage.destination; })
                return stage.destination;
            else
                return Destination::none;
        },
        m_stage);
}

std::optional<StudioStage::End> StudioStage::end() const
{
    if (const auto* handoff = as<Handoff>())
        return End{handoff->since + VelariDuration::contentChange, {Destination::dashboard}};
    if (const auto* emerging = as<Emerging>())
        return End{emerging->since + VelariDuration::entryRise, {emerging->destination}};
    if (const auto* arriving = as<Arriving>())
        return End{arriving->since + FirstVisitTransition::duration, {arriving->destination}};
    // Entry and Ready carry no moment to count from, so they last until another stage is set.
    return std::nullopt;
}
