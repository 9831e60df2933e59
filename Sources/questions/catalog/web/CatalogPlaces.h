#pragma once

#include <QUrl>

#include <utility>
#include <vector>

/// Where the public catalogues are. Tests put a server of their own computer in their place.
struct CatalogPlaces {
    QUrl wikidata{QStringLiteral("https://www.wikidata.org")};
    QUrl commons{QStringLiteral("https://commons.wikimedia.org")};
    QUrl commonsFiles{QStringLiteral("https://upload.wikimedia.org")};
    QUrl creativeCommons{QStringLiteral("https://creativecommons.org")};
    QUrl tvmaze{QStringLiteral("https://www.tvmaze.com")};
    QUrl tvmazeAnswers{QStringLiteral("https://api.tvmaze.com")};
    QUrl myAnimeList{QStringLiteral("https://myanimelist.net")};
    QUrl jikan{QStringLiteral("https://api.jikan.moe")};
    QUrl animeThemes{QStringLiteral("https://api.animethemes.moe")};
    QUrl animeThemesAudio{QStringLiteral("https://a.animethemes.moe")};

    static CatalogPlaces& current();
};

/// An address with an encoded path and a query of names and values. What they say arrives as it was typed: a plus sign
/// as such, not as a blank.
QUrl catalogAddress(const QUrl& server, const QString& path,
                    const std::vector<std::pair<QString, QString>>& query = {});

/// Whether an address lies on this server and can't be read on the way.
bool liesOn(const QUrl& server, const QUrl& address);

/// Whether it is a video of the archive of free ones, in the one format that we take from there.
bool isFreeVideo(const QUrl& address);
