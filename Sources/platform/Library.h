#pragma once

// Libraries that few need, loaded when somebody does: linked to the program, they would slow down every start. A missing
// one ends the program, as it would then.

/// One that lies beside the program, or where the system keeps its own.
void* loadLibrary(const char* file);

/// What has that name in a library, or in one that came along with it. Null when nothing has.
void* findInLibrary(void* library, const char* name);

/// A function that stands in the headers of such a library. FIND gives its address by its name, at the first call.
#define FUNCTION_BY(FIND, FUNCTION)                                                                                    \
    ([] {                                                                                                              \
        static const auto found = reinterpret_cast<decltype(&::FUNCTION)>(FIND(#FUNCTION));                            \
        return found;                                                                                                  \
    }())
