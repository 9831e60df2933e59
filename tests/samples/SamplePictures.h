#pragma once

#include "questions/visual/QuizFilter.h"

#include <QtQml/qqml.h>
#include <QVariantMap>

/// Pictures and filters for them:
///
///     pictures.filter({ effect: "Wirbel", intensity: 40 })
///     pictures.filter({ kind: "silhouette", progress: 0.3 })
class SamplePictures : public QObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using QObject::QObject;

    /// A house on a hill, or the picture of a file.
    Q_INVOKABLE QImage picture(const QString& file = {}) const;
    /// The house with a number, so that no two are the same.
    Q_INVOKABLE QImage numbered(int number) const;
    Q_INVOKABLE QuizFilter filter(const QVariantMap& settings) const;
};
