/*
 * Offers QML one constant list of the entries in the symbol folder compiled into the program's
 * resources.
 */
#pragma once

#include <QDir>
#include <QObject>
#include <QtQml/qqml.h>

/// Every symbol that VelariIcon can draw.
class SymbolNames : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QStringList all MEMBER all CONSTANT)

public:
    const QStringList all = QDir(QStringLiteral(":/VelariUI/symbols")).entryList();
};
