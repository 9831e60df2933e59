#pragma once

#include "board/cards/CreatorCardState.h"

#include <QObject>
#include <QtQml/qqml.h>

#include <functional>

/// One side of a card as the view shows it: routes are drawn from it and to it.
///
/// The signals in the second half say what the hand and the keyboard do there. Points are those of the board's view.
class CreatorCardPort : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A CreatorCard has them.")
    Q_PROPERTY(QPointF direction READ direction CONSTANT)         ///< out of the card, of length 1
    Q_PROPERTY(bool source READ isSource NOTIFY changed)          ///< a connection is being drawn from it
    Q_PROPERTY(bool filled READ filled NOTIFY changed)            ///< a route meets the card here, or is about to
    Q_PROPERTY(bool highlighted READ highlighted NOTIFY changed)  ///< it is seen
    Q_PROPERTY(bool keyboard READ hasKeyboard NOTIFY changed)     ///< it has the keyboard
    Q_PROPERTY(QString spokenName READ spokenName NOTIFY changed) ///< behind the name of the card
    Q_PROPERTY(QString spokenState READ spokenState NOTIFY changed)

public:
    CreatorCardPort(CreatorFloorSide side, QObject* parent) : QObject(parent), m_side(side) {}

    void show(const CreatorCardState& card);

    CreatorFloorSide side() const { return m_side; }
    QPointF direction() const { return normal(m_side); }
    bool isSource() const { return m_shown.source; }
    bool filled() const { return m_shown.connected || m_shown.source || m_shown.target; }
    bool highlighted() const { return m_shown.source || m_shown.target || m_shown.hovered || m_shown.keyboard; }
    bool hasKeyboard() const { return m_shown.keyboard; }
    QString spokenName() const;
    QString spokenState() const;

    /// Whether no other port or card is nearer to a point that lies so far from this one, on the board.
    bool isNearest(QPointF way) const { return !m_compare || m_compare(way); }
    /// From now on that is asked there. A card on its own has none to compare with.
    void compareBy(std::function<bool(QPointF way)> compare) { m_compare = std::move(compare); }

signals:
    void changed();

    void clicked();
    void hovered(bool inside);
    void focused(); ///< the keyboard came here by itself
    void dragged(QPointF pointer);
    void dropped(QPointF pointer);
    void dragCancelled();

private:
    struct Shown {
        bool connected = false;
        bool source = false;
        bool target = false;
        bool hovered = false;
        bool keyboard = false;

        bool operator==(const Shown&) const = default;
    };

    const CreatorFloorSide m_side;
    Shown m_shown;
    std::function<bool(QPointF way)> m_compare;
};
