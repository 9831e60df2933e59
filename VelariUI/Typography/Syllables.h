#pragma once

#include <QStringView>

/// Where a long German word can be parted, as places between its letters. It goes by how syllables sound: the last
/// consonant belongs to the vowel after it. What a compound is made of it doesn't know.
QList<qsizetype> syllableEnds(QStringView word);
