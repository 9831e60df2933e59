#pragma once

#include "questions/MediaFolder.h"

#include <QCoroTask>

#include <QUrl>

/// Downloads media into a folder, where it becomes the folder's source, and gives its place. Only HTTPS addresses are
/// asked, also where a server sends us on. A video comes from the public archive alone, as one of the small renditions
/// that it keeps of each.
QCoro::Task<MediaResult<QString>> downloadMedia(QUrl url, bool video, std::shared_ptr<const MediaFolder> folder,
                                                std::stop_token stopped);
