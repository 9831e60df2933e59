#pragma once

/// Where the build put what tests need. Kept out of the compiler's command line, so that all checkouts share what
/// the compiler cache holds.
namespace places {

extern const char* const sources;         ///< the root of the checkout
extern const char* const realtimeProgram; ///< the companion
extern const char* const bundle;          ///< the folder "Tavvel.app"
extern const char* const locales;         ///< languages for the functions of C

} // namespace places
