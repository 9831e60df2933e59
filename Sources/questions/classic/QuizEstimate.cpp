#include "questions/classic/QuizEstimate.h"

#include "platform/Numbers.h"
#include "SceneCore/brindor_scene.h"

#include <QLocale>

std::optional<double> QuizEstimate::number(const QString& text)
{
    return readNumber(text.trimmed().replace(u',', u'.'));
}

QString QuizEstimate::displayedBound(double value)
{
    static const QLocale german = [] {
        QLocale locale(QLocale::German, QLocale::Germany);
        locale.setNumberOptions(QLocale::OmitGroupSeparator);
        return locale;
    }();
    return german.toString(value, 'f', QLocale::FloatingPointShortest);
}

bool QuizEstimate::valid(bool distance) const
{
    const auto target = number(value);
    if (!target || !tolerances.contains(tolerance))
        return false;
    return !distance || (*target >= 0 && isDistance(unit));
}

bool QuizEstimate::accepts(const QString& guess, bool distance) const
{
    const auto guessed = number(guess);
    return valid(distance) && guessed && (!distance || *guessed >= 0)
           && bre_accepts_estimate(quint32(tolerance), *number(value), *guessed);
}

const records::Description<QuizEstimate>& QuizEstimate::description()
{
    static const records::Description<QuizEstimate> fields{
        records::field<&QuizEstimate::id>("id"),
        records::field<&QuizEstimate::prompt>("prompt"),
        records::field<&QuizEstimate::value>("value"),
        records::field<&QuizEstimate::unit>("unit"),
        records::field<&QuizEstimate::tolerance>("tolerance"),
        records::field<&QuizEstimate::hint>("hint"),
    };
    return fields;
}
