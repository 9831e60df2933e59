#pragma once

#include <QtQml/qqml.h>
#include <QValidator>

/// Keeps a field to one line, also when several are pasted, and from taking more characters than fit, as a person
/// counts them: `maximumLength` counts an emoji twice and more, and may cut it in half. What is typed beyond is refused,
/// and all that stood there before stays.
///
///     VelariTextField { validator: VelariCharacterLimit { most: 120 } }
class VelariCharacterLimit : public QValidator
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int most MEMBER m_most NOTIFY changed)

public:
    using QValidator::QValidator;

    State validate(QString& text, int& cursor) const override;

    /// Several lines come in as one and can be undone: a text that is changed only by `validate` forgets what stood
    /// there before. False, with nothing done, if the clipboard has a single line.
    Q_INVOKABLE static bool pasteLines(QObject* field);

private:
    int m_most = 0; ///< 0 for any number
};
