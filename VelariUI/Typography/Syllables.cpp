#include "VelariUI/Typography/Syllables.h"

#include <QString>

#include <algorithm>

namespace {

constexpr qsizetype fewest = 3; ///< letters on either side

bool isVowel(QChar letter)
{
    const QString plain = QString(letter.toLower()).normalized(QString::NormalizationForm_D);
    return QStringView(u"aeiouy").contains(plain.front());
}

/// How many of these consonants, at their end, are one sound and stay together, or begin a part of a compound.
qsizetype lastSound(QStringView consonants)
{
    if (consonants.size() > 2 && QStringView(u"lr").contains(consonants.back().toLower())
        && QStringView(u"bdfgkpt").contains(consonants[consonants.size() - 2].toLower()))
        return 2;
    for (const QStringView sound : {u"sch", u"ch", u"ck", u"ph", u"th", u"sh", u"qu"})
        if (consonants.endsWith(sound, Qt::CaseInsensitive))
            return sound.size();
    return 1;
}

} // namespace

QList<qsizetype> syllableEnds(QStringView word)
{
    QList<qsizetype> ends;
    const auto vowel = [](QChar letter) { return isVowel(letter); };
    auto after = std::find_if_not(std::find_if(word.begin(), word.end(), vowel), word.end(), vowel);
    while (true) {
        const auto next = std::find_if(after, word.end(), vowel);
        if (next == word.end())
            return ends;
        const QStringView consonants(after, next);
        const qsizetype end = next - word.begin() - lastSound(consonants);
        if (end >= fewest && word.size() - end >= fewest)
            ends += end;
        after = std::find_if_not(next, word.end(), vowel);
    }
}
