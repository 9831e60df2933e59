#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqml.h>

/// The quiet look of notes on the study desk: paper is light whatever appearance the studio has.
class StudyPaper : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QColor surface READ surface CONSTANT)
    Q_PROPERTY(QColor ambient READ ambient CONSTANT) ///< of what lies on it
    Q_PROPERTY(QColor ink READ ink CONSTANT)
    Q_PROPERTY(QColor muted READ muted CONSTANT)         ///< ink that stays in the background
    Q_PROPERTY(QColor tint READ tint CONSTANT)           ///< of headings and buttons
    Q_PROPERTY(QColor danger READ danger CONSTANT)       ///< of what takes something away
    Q_PROPERTY(QColor glass READ glass CONSTANT)         ///< dark, for what lies beside the paper
    Q_PROPERTY(QColor folder READ folder CONSTANT)       ///< ink of a folder without a colour, on dark glass
    Q_PROPERTY(QColor selection READ selection CONSTANT) ///< behind the open page, on dark glass

public:
    using QObject::QObject;

    static QColor surface();
    static QColor ambient();
    static QColor ink();
    static QColor muted();
    static QColor tint();
    static QColor danger();
    static QColor glass();
    static QColor folder();
    static QColor selection();

    /// The ink of a folder whose colour is stored so. Without a colour, or with one that can't be read, it is `other`.
    Q_INVOKABLE static QColor inkOf(const QString& color, const QColor& other, bool light);
};
