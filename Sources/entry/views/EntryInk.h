#pragma once

#include "VelariUI/Appearance/Appearance.h"

#include <QtQml/qqml.h>

/// The colours of the paper on which the studio greets. They stay when the appearance changes.
class EntryInk : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QColor paper READ paper CONSTANT)
    Q_PROPERTY(QColor text READ text CONSTANT)
    Q_PROPERTY(QColor action READ action CONSTANT)

public:
    static QColor paper() { return studioColor(VelariAppearance::porcelain().palette().surface); }
    static QColor text() { return VelariAppearance::jade().base(); }
    static QColor action() { return VelariAppearance::porcelain().action(); }
};
