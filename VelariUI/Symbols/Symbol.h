/*
 * Gives QML constant properties whose values are the names of symbol pictures, so that a view need
 * not spell out the strings.
 */
#pragma once

#include <QObject>
#include <QtQml/qqml.h>

/// The symbols of tab bars and view switches: names for VelariIcon.
class VelariSymbol : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
// Makes a constant property and the static getter behind it, so C++ can ask for the name without
// an object.
#define VELARI_SYMBOL(NAME, VALUE)                                                                                     \
    Q_PROPERTY(QString NAME READ NAME CONSTANT)                                                                        \
    static QString NAME() { return QStringLiteral(VALUE); }

    VELARI_SYMBOL(dashboard, "layout-dashboard")
    VELARI_SYMBOL(layers, "layers")
    VELARI_SYMBOL(analytics, "chart-no-axes-combined")
    VELARI_SYMBOL(people, "users")
    VELARI_SYMBOL(share, "share")
    VELARI_SYMBOL(grid, "layout-grid")
    VELARI_SYMBOL(list, "list")
#undef VELARI_SYMBOL
};
