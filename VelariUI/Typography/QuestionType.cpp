/*
 * Keeps the one choice between normal and extra large questions, passes on each change that
 * affects their fonts, and ties the choice to the preferences.
 */
#include "VelariUI/Typography/QuestionType.h"

#include "platform/Preferences.h"

#include <QJSEngine>

VelariQuestionType::VelariQuestionType()
{
    connect(this, &VelariQuestionType::largeChanged, this, &VelariQuestionType::fontsChanged);
    connect(&VelariTypography::shared(), &VelariTypography::changed, this, &VelariQuestionType::fontsChanged);
}

VelariQuestionType& VelariQuestionType::shared()
{
    static VelariQuestionType type;
    return type;
}

VelariQuestionType* VelariQuestionType::create(QQmlEngine*, QJSEngine*)
{
    // The object is static, so the QML engine must not delete it.
    QJSEngine::setObjectOwnership(&shared(), QJSEngine::CppOwnership);
    return &shared();
}

void VelariQuestionType::rememberIn(Preferences& preferences)
{
    const auto key = QStringLiteral("velari.questionType.extraLarge");
    // Read before connecting, so that the stored value is not written straight back. The
    // preferences are also the context of the connection, which ends with them.
    setLarge(preferences.get<bool>(key).value_or(false));
    connect(this, &VelariQuestionType::largeChanged, &preferences,
            [this, key, &preferences] { preferences.set(key, m_large); });
}

void VelariQuestionType::setLarge(bool large)
{
    if (m_large == large)
        return;
    m_large = large;
    emit largeChanged();
}
