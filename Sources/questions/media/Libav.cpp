#include "questions/media/Libav.h"

#include <QtGlobal>

#include <array>

void* functionOfLibav(const char* name)
{
    // Of the version whose headers we were built with. What the first one needs comes along, and is searched too.
    static const std::array libraries{loadLibrary("libavformat.so." AV_STRINGIFY(LIBAVFORMAT_VERSION_MAJOR)),
                                      loadLibrary("libswscale.so." AV_STRINGIFY(LIBSWSCALE_VERSION_MAJOR))};
    for (void* library : libraries)
        if (void* found = findInLibrary(library, name))
            return found;
    qFatal("libav has no %s", name);
}
