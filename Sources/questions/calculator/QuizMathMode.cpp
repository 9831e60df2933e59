#include "questions/calculator/QuizMathMode.h"

#include "SceneCore/brindor_scene.h"

QString title(QuizMathMode mode)
{
    switch (mode) {
    case QuizMathMode::inlined: return QStringLiteral("Direkteingabe");
    case QuizMathMode::single: return QStringLiteral("Single Choice");
    case QuizMathMode::text: return QStringLiteral("Freitext");
    case QuizMathMode::lock: return QStringLiteral("Zahlenschloss");
    case QuizMathMode::safe: return QStringLiteral("Tresor");
    case QuizMathMode::calculator: break;
    }
    return QStringLiteral("Taschenrechner");
}

ThemeColor tint(QuizMathMode mode)
{
    switch (mode) {
    case QuizMathMode::inlined: return ThemeColor::lagoon;
    case QuizMathMode::single: return ThemeColor::sky;
    case QuizMathMode::text: return ThemeColor::apricot;
    case QuizMathMode::lock: return ThemeColor::orchid;
    case QuizMathMode::safe: return ThemeColor::rose;
    case QuizMathMode::calculator: break;
    }
    return ThemeColor::sun;
}

std::optional<double> calculate(const QString& text)
{
    const QByteArray utf8 = text.toUtf8();
    const double value = bre_calculation(utf8.constData(), utf8.size());
    return std::isfinite(value) ? std::optional(value) : std::nullopt;
}

std::optional<QString> code(double value)
{
    if (!(value >= 0 && value < 1e12) || value != std::trunc(value))
        return std::nullopt;
    return QString::number(qint64(value));
}

std::optional<QString> solutionCode(std::optional<double> detected, const QString& manual)
{
    if (detected)
        return code(*detected);
    const QByteArray utf8 = manual.toUtf8();
    return code(bre_manual_code(utf8.constData(), utf8.size()));
}

bool validCode(const QString& text)
{
    return !text.isEmpty() && text.size() <= 12
           && std::all_of(text.begin(), text.end(), [](QChar digit) { return digit >= u'0' && digit <= u'9'; });
}
