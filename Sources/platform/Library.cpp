/*
 * Thin layer over dlopen and dlsym: functions are bound at first use, and symbols stay local.
 */
#include "platform/Library.h"

#include <QtGlobal>

#include <dlfcn.h>

void* loadLibrary(const char* file)
{
    void* library = dlopen(file, RTLD_LAZY | RTLD_LOCAL);
    if (!library)
        qFatal("%s", dlerror());
    return library;
}

void* findInLibrary(void* library, const char* name) { return dlsym(library, name); }
