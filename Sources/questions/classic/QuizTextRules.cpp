#include "questions/classic/QuizTextRules.h"

#include "SceneCore/brindor_scene.h"

namespace {

QByteArray comparable(const QString& text, bool ignoreAccents)
{
    if (!ignoreAccents)
        return composed(text).toUtf8();
    QString plain = text.normalized(QString::NormalizationForm_D);
    plain.removeIf([](QChar character) { return character >= u'\u0300' && character <= u'\u036F'; });
    return composed(plain).toUtf8();
}

} // namespace

bool QuizTextRules::accepts(const QString& answer, const QString& expected) const
{
    const QByteArray wanted = comparable(expected, ignoreAccents);
    const QByteArray given = comparable(answer, ignoreAccents);
    return bre_matches_text(wanted.constData(), wanted.size(), given.constData(), given.size(), caseSensitive,
                            quint8(std::clamp<qint64>(typos, 0, 255)));
}

const records::Description<QuizTextRules>& QuizTextRules::description()
{
    static const records::Description<QuizTextRules> fields{
        records::field<&QuizTextRules::caseSensitive>("caseSensitive"),
        records::field<&QuizTextRules::ignoreAccents>("ignoreAccents"),
        records::field<&QuizTextRules::typos>("typos"),
    };
    return fields;
}
