#pragma once

#include <QUrl>

#include <optional>

/// Where the web service lives. A build that isn't told knows none of it, and asks nobody.
struct WebService {
    QString host;
    QString testHost;   ///< of the installation on which the service is tried out
    QString bucketHost; ///< keeps nothing but the service's media
    QString regionHost; ///< keeps the media of others too, these in a folder

    static const WebService& ofThisBuild();

    QUrl address(const QString& path) const;
};

/// The address of a cover, if the service keeps it there. It comes from outside and is judged as it was written.
QUrl dashboardCoverURL(const std::optional<QString>& text, const WebService& service = WebService::ofThisBuild());
