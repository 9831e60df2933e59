#pragma once

#include "board/views/panels/ProjectRules.h"
#include "model/CreatorJoker.h"
#include "model/CreatorRoute.h"
#include "model/CreatorShopRules.h"

/// A joker as views show it.
struct ShopJoker {
    Q_GADGET
    Q_PROPERTY(QString id MEMBER id CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)

public:
    QString id;
    QString title;
};

/// The rules of the joker shop on one route while an author changes them. The project gets them by `apply`.
class ShopRulesController : public ProjectRules
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(CreatorRoute route MEMBER m_route WRITE setRoute NOTIFY draftChanged) ///< another one begins anew

    Q_PROPERTY(QStringList offers READ offers CONSTANT) ///< "standard", "random", "include" and "exclude"
    Q_PROPERTY(QStringList prices READ prices CONSTANT)
    Q_PROPERTY(QString offer READ offer WRITE setOffer NOTIFY draftChanged)
    Q_PROPERTY(QString price READ price WRITE setPrice NOTIFY draftChanged)
    Q_PROPERTY(QStringList jokerIDs READ jokerIDs NOTIFY draftChanged)
    Q_PROPERTY(qint64 randomCount READ randomCount WRITE setRandomCount NOTIFY draftChanged)
    Q_PROPERTY(qint64 highestCount READ highestCount NOTIFY draftChanged) ///< so many jokers can be drawn
    Q_PROPERTY(bool valid READ valid NOTIFY draftChanged)

    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY searchChanged)
    Q_PROPERTY(QList<ShopJoker> jokers READ jokers NOTIFY searchChanged) ///< those that the search finds

public:
    using ProjectRules::ProjectRules;

    void setRoute(CreatorRoute route);

    /// Begins anew with what the project says.
    Q_INVOKABLE void begin();
    Q_INVOKABLE void apply();

    static QStringList offers();
    static QStringList prices();
    Q_INVOKABLE static QString offerTitle(const QString& offer);
    Q_INVOKABLE static QString priceTitle(const QString& price);

    const CreatorShopRules& draft() const { return m_draft; }
    QString offer() const;
    QString price() const;
    QStringList jokerIDs() const { return m_draft.jokerIDs; }
    qint64 randomCount() const { return m_draft.randomCount.value_or(usualCount); }
    qint64 highestCount() const;
    bool valid() const { return m_draft.valid(); }

    /// Another offer begins without jokers and without a search.
    void setOffer(const QString& offer);
    void setPrice(const QString& price);
    void setRandomCount(qint64 count);
    /// Lists a joker as the last one, or no longer.
    Q_INVOKABLE void setListed(const QString& joker, bool listed);

    void setSearch(const QString& search);
    QList<ShopJoker> jokers() const;

signals:
    void draftChanged();
    void searchChanged();

private:
    static constexpr qint64 usualCount = 3;

    CreatorRoute m_route;
    CreatorShopRules m_draft;
    QString m_search;
};
