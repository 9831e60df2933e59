#pragma once

#include "board/cards/CreatorMotion.h"
#include "board/layout/CreatorFloorExpansion.h"

#include <QObject>
#include <QtQml/qqml.h>

/// How one content of an opened card makes room for another while a progress runs from 0 to 1: first the old one fades,
/// then the new one comes up to its place.
class CreatorMemberReveal : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(double handover MEMBER handover CONSTANT) ///< when the old one is gone

public:
    static constexpr double handover = 0.28;

    Q_INVOKABLE static double visibility(double progress, bool outgoing)
    {
        return outgoing ? 1 - CreatorMotion::ease(progress / handover)
                        : CreatorMotion::ease((progress - handover) / (0.7 - handover));
    }
    Q_INVOKABLE static double scale(double progress)
    {
        return 1 - 0.025 * (1 - CreatorFloorExpansion::blend(progress, 0.48));
    }
    /// Below its place, in points.
    Q_INVOKABLE static double offset(double progress) { return 7 * (1 - CreatorMotion::ease(progress)); }
};
