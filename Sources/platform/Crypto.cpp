#include "platform/Crypto.h"

#include <QtGlobal>

void* functionOfCrypto(const char* name)
{
    // Of the version whose headers we were built with.
    static void* const library = loadLibrary("libcrypto.so." QT_STRINGIFY(OPENSSL_SHLIB_VERSION));
    void* const found = findInLibrary(library, name);
    if (!found)
        qFatal("libcrypto has no %s", name);
    return found;
}
