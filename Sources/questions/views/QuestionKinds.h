#pragma once

#include "questions/CreatorQuestionModule.h"

#include <QObject>
#include <QtQml/qqml.h>

/// A kind of question as views show it and hand it on.
struct QuestionKind {
    Q_GADGET
    Q_PROPERTY(QString title READ title CONSTANT)
    Q_PROPERTY(QString detail READ detail CONSTANT)
    Q_PROPERTY(QString symbol READ symbol CONSTANT)
    Q_PROPERTY(int color READ color CONSTANT) ///< of VelariTheme.inks

public:
    CreatorQuestionModule module;

    QString title() const { return module.title(); }
    QString detail() const { return module.detail(); }
    QString symbol() const { return module.symbol(); }
    int color() const { return int(::color(module.category())); }

    bool operator==(const QuestionKind&) const = default;
};

/// A group of kinds as views show it.
struct QuestionCategory {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name CONSTANT) ///< tells it from the others
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(int color MEMBER color CONSTANT) ///< of VelariTheme.inks

public:
    QString name;
    QString symbol;
    int color;

    bool operator==(const QuestionCategory&) const = default;
};

/// The kinds of questions that are offered for new ones.
class QuestionKinds : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QList<QuestionCategory> categories MEMBER categories CONSTANT)
    Q_PROPERTY(QList<QuestionKind> all MEMBER all CONSTANT)

public:
    QuestionKinds();

    const QList<QuestionCategory> categories;
    const QList<QuestionKind> all;

    /// Those of a category in whose title or description this text is found. Titles that begin with it come first.
    Q_INVOKABLE QList<QuestionKind> find(const QString& category, const QString& sought) const;
};
