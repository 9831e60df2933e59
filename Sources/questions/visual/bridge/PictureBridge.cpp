/*
 * Exports one table of pointers to the functions that work on pictures.
 */
#include "questions/visual/bridge/PictureBridge.h"

#include "questions/visual/bridge/PictureEffects.h"
#include "questions/visual/bridge/PictureOutline.h"
#include "questions/visual/bridge/SubjectMask.h"

// A const would otherwise be visible in this source alone; the declaration exports it under its
// plain C name.
extern "C" Q_DECL_EXPORT const PictureBridge tavvelPictureBridge;
const PictureBridge tavvelPictureBridge{reduced, withEffects, subjectMask, outlined};
