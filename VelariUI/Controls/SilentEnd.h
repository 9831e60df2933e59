#pragma once

/// Lets no screen reader ask for a control that is just being destroyed. Qt tells that one "is shown" when it leaves a
/// parent that was hidden, though its own part is gone by then: whoever asked for its role crashed the program.
void keepDestroyedControlsSilent();
