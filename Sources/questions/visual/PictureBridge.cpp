#include "questions/visual/bridge/PictureBridge.h"

#include "platform/Library.h"

/// It lies beside the program, or where the tests have been told.
const PictureBridge& pictureBridge()
{
    static const auto* bridge =
        static_cast<const PictureBridge*>(findInLibrary(loadLibrary("libpicture-bridge.so"), "tavvelPictureBridge"));
    return *bridge;
}
