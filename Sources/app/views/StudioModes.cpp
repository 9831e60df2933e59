/*
 * Turns each project mode into the entry that views show; the list is filled once, at
 * construction.
 */
#include "app/views/StudioModes.h"

#include "platform/RecordTypes.h"

StudioModes::StudioModes()
{
    for (const StudioMode mode : records::allCases<StudioMode>)
        all += entry(mode);
}

StudioModeEntry StudioModes::entry(StudioMode mode)
{
    const StudioModeInfo& shown = info(mode);
    return {records::textOf(mode), shown.symbol, int(shown.color), shown.detail};
}
