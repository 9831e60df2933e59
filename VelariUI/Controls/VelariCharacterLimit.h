#pragma once

#include <QQuickItem>
#include <QValidator>

/// Keeps a field to one line, also when several are pasted, and from taking more characters than fit, as a person
/// counts them: `maximumLength` counts an emoji twice and more, and may cut it in half. What is typed beyond is
/// refused, and all that stood there before stays.
///
/// Qt forgets what could be undone when a validator changes the text. So nothing comes into the field that wouldn't
/// fit, and `validate` has only the last word.
class VelariCharacterLimit : public QValidator
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* field MEMBER m_field WRITE setField) ///< a TextInput
    Q_PROPERTY(int most MEMBER m_most NOTIFY changed)

public:
    using QValidator::QValidator;

    void setField(QQuickItem* field);
    State validate(QString& text, int& cursor) const override;

protected:
    bool eventFilter(QObject* field, QEvent* event) override;

private:
    QString fitting(const QString& text) const; ///< of a text that is to stand in place of what is selected

    QQuickItem* m_field = nullptr;
    int m_most = 0; ///< 0 for any number
};
