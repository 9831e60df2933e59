#pragma once

#include <QObject>
#include <QtQml/qqml.h>

/// A colour of the palette as views show it.
struct FloorPaletteColor {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name CONSTANT) ///< also how documents hold it
    Q_PROPERTY(int ink MEMBER ink CONSTANT)       ///< of VelariTheme.inks

public:
    QString name;
    int ink;
};

/// The colours that are offered for floors and folders.
class FloorPalette : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QList<FloorPaletteColor> colors MEMBER colors CONSTANT)

public:
    FloorPalette();

    QList<FloorPaletteColor> colors;
};
