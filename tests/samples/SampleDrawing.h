#pragma once

#include "VelariUI/Ink/VelariInk.h"

#include <QtQml/qqml.h>

/// Lines of every kind: curves, sharp corners, dashes, round and straight ends.
class SampleDrawing : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<InkLine> lines READ lines CONSTANT)

public:
    using QObject::QObject;

    static QList<InkLine> lines();
};
