/*
 * Decides which cover addresses the app accepts. `dashboardCoverURL` splits the text as written,
 * picks the rule for its host and checks the path against presets or the form of a cover's path.
 * Hosts come from the build through `WebService::ofThisBuild`, or from the caller.
 */
#include "sharing/TowerCover.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

const WebService& WebService::ofThisBuild()
{
    static const WebService service{QStringLiteral(TAVVEL_SERVICE_HOST), QStringLiteral(TAVVEL_SERVICE_TEST_HOST),
                                    QStringLiteral(TAVVEL_MEDIA_BUCKET_HOST),
                                    QStringLiteral(TAVVEL_MEDIA_REGION_HOST)};
    return service;
}

QUrl WebService::address(const QString& path) const { return host.isEmpty() ? QUrl() : QUrl(u"https://"_s + host + path); }

namespace {

const QString presets[] = {
    u"/assets/play/arcade/v2/kv-01-sakura-pagode-cover-960.webp"_s,
    u"/assets/game/tower-settings/momiji-tower/cover-960.webp"_s,
};

bool isCoverPath(QStringView path)
{
    // "/towers/ab_1/covers/x9" passes without an ending, whereas "/towers/ab_1/cover" needs one.
    // Ids hold neither dots nor percent signs, so no path can climb out of its folder.
    static const QRegularExpression cover(QRegularExpression::anchoredPattern(
        u"/towers/[A-Za-z0-9_-]+/(covers/[A-Za-z0-9_-]+(\\.(webp|png|jpe?g))?|cover\\.(webp|png|jpe?g))"_s));
    return cover.match(path).hasMatch();
}

/// `path` without the folder that it has to lie in.
QStringView below(const QString& folder, QStringView path)
{
    // An empty result matches no cover path. The view points into `path` and must not outlive it.
    return path.startsWith(folder) ? path.mid(folder.size()) : QStringView();
}

} // namespace

QUrl dashboardCoverURL(const std::optional<QString>& text, const WebService& service)
{
    constexpr qsizetype longest = 4096; // in bytes
    if (!text || text->toUtf8().size() > longest)
        return {};
    // QUrl would first tidy up what stands there, and so let in what we refuse.
    static const QRegularExpression parts(QRegularExpression::anchoredPattern(
        u"https://([A-Za-z0-9.-]+)(?::443)?(/[^?#]*)((?:[?#](?:[A-Za-z0-9._~:/?#@!$&'()*+,;=-]|%[0-9A-Fa-f]{2})*)?)"_s));
    // A text with a leading slash is a path on the service's own host, even if it begins with two.
    const QString address = text->startsWith(u'/') ? u"https://"_s + service.host + *text : *text;
    const auto match = parts.match(address);
    const QString host = match.captured(1), path = match.captured(2);
    // Empty if nothing matched. Past this point a host that the build left empty can't equal this
    // one.
    if (host.isEmpty())
        return {};

    bool accepted = false;
    // Hosts are compared exactly, capitals included. Only the service's own two refuse a query or
    // fragment; the media hosts let them through.
    if (host == service.host || host == service.testHost)
        accepted = match.capturedLength(3) == 0
            && (std::find(std::begin(presets), std::end(presets), path) != std::end(presets)
                || isCoverPath(below(u"/media"_s, path)));
    else if (host == service.bucketHost)
        accepted = isCoverPath(path);
    else if (host == service.regionHost)
        accepted = isCoverPath(below(u"/brindor-media"_s, path));
    // What was accepted is plain ASCII, so Latin-1 loses nothing.
    return accepted ? QUrl::fromEncoded(address.toLatin1(), QUrl::StrictMode) : QUrl();
}
