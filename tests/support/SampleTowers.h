/*
 * Builds the answer of the service from the inside out: towers and highlights first, then the
 * summary, then the document around them, which bytesOf turns into what would come over the
 * network. Each call makes a new object, so a test can change or remove members of its own. The
 * numbers are fixed unless a parameter sets them.
 */
#pragma once

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

// What the web service says of an author's towers, as JSON.

inline QJsonObject sampleTower(const QString& id, const QString& title = QStringLiteral("Flüsse Europas"))
{
    // The version shown, v3, is newer than the live one, v2. Its id stands here twice, and both
    // places have to agree.
    return {{"workspaceId", id},
            {"title", title},
            {"category", "Erdkunde"},
            {"gameMode", "SOLO_TOWER"},
            {"familyUpdatedAt", "2026-02-12T08:30:00Z"},
            {"derivedWorkState", "LIVE"},
            {"displayVersionId", "v3"},
            {"displayVersion", QJsonObject{{"id", "v3"}, {"version", 3}}},
            {"liveVersion", QJsonObject{{"id", "v2"}, {"version", 2}}},
            {"lifecycle", QJsonObject{{"availability", "ONLINE"}}},
            {"structure", QJsonObject{{"stageCount", 4}, {"questionCount", 28}}},
            {"performance", QJsonObject{{"completedPlayCount", 1204},
                                        {"playerFeedbackScale", 10},
                                        {"playerFeedbackCount", 12},
                                        {"unreadPlayerFeedbackCount", 3},
                                        {"playerFeedbackAverage", 8.4},
                                        {"uniquePlayerCount", 310}}}};
}

inline QJsonObject sampleHighlight(const QString& id, int plays, int ratings)
{
    return {{"workspaceId", id},        {"versionId", "v"},        {"title", "Flüsse Europas"}, {"category", "Erdkunde"},
            {"availability", "ONLINE"}, {"completedPlayCount", plays}, {"ratingCount", ratings},    {"ratingAverage", 9.1}};
}

// The limit of 5 ratings is met by both highlights, with 12 and 9. Their ids, a and b, are not
// among the towers of sampleTowers, whose ids are numbers.
inline QJsonObject sampleSummary()
{
    return {{"towerCount", 3},   {"completedPlayCount", 2410},     {"ratingCount", 40},
            {"ratingScale", 10}, {"minimumHighlightRatings", 5},   {"ratingAverage", 8.1},
            {"mostPlayed", sampleHighlight("a", 1204, 12)}, {"bestRated", sampleHighlight("b", 310, 9)}};
}

/// A whole document.
inline QJsonObject sampleTowers(int count = 3)
{
    // The ids are "0", "1" and so on. The total follows the count, but the summary doesn't: its
    // towerCount stays 3, which fits the default alone.
    QJsonArray towers;
    for (int i = 0; i < count; ++i)
        towers.append(sampleTower(QString::number(i)));
    return {{"success", true}, {"items", towers}, {"summary", sampleSummary()}, {"total", count}};
}

// Compact, so without line breaks or spaces between members, and in UTF-8.
inline QByteArray bytesOf(const QJsonObject& document) { return QJsonDocument(document).toJson(QJsonDocument::Compact); }
