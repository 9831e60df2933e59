#pragma once

#include "realtime/catalog/Assistance.h"
#include "realtime/catalog/FractionCore.h"
#include "realtime/catalog/Step.h"

namespace catalog::fraction_aids {

/// The help of one kind for a sum at this step.
assistance::Aid explain(fraction_core::Sum sum, journey::Step step, assistance::Kind kind);

} // namespace catalog::fraction_aids
