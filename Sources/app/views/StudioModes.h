#pragma once

#include "model/StudioMode.h"

#include <QObject>
#include <QtQml/qqml.h>

/// A project mode as views show it.
struct StudioModeEntry {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(int color MEMBER color CONSTANT) ///< of VelariTheme.inks
    Q_PROPERTY(QString detail MEMBER detail CONSTANT)

public:
    QString name;
    QString symbol;
    int color;
    QString detail;
};

/// The four modes of projects, in their order.
class StudioModes : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QList<StudioModeEntry> all MEMBER all CONSTANT)

public:
    StudioModes();
    static StudioModeEntry entry(StudioMode mode);

    QList<StudioModeEntry> all;
};
