#pragma once

#include <QStringView>

/// Where a long German word can be parted, as places between its letters. Where "Staubecken" may mean one thing or
/// another, it stays whole.
QList<qsizetype> syllableEnds(QStringView word);
