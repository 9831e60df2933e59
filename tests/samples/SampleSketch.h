/*
 * Gives QML a sketch workspace on a file in a temporary folder, opened when the component is
 * complete.
 */
#pragma once

#include "platform/Surroundings.h"
#include "sketch/SketchWorkspace.h"

#include <QQmlParserStatus>
#include <QTemporaryDir>
#include <QtQml/qqml.h>

/// An open sketch page.
class SampleSketch : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT
    /// "empty", "drawing", "geometry", "rings", "molecule", or "crowded" with as many strokes as anybody draws
    Q_PROPERTY(QString content MEMBER m_content)
    Q_PROPERTY(SketchWorkspace* workspace READ workspace NOTIFY opened)

public:
    using QObject::QObject;

    // Null until componentComplete() has run; `opened` then tells bindings to read it again.
    SketchWorkspace* workspace() const { return m_workspace.get(); }
    QString path() const { return m_folder.filePath(QStringLiteral("1.json")); }
    static SketchPage page(const QString& content);

    void classBegin() override {}
    void componentComplete() override;

signals:
    void opened();

private:
    QString m_content = QStringLiteral("drawing");
    Surroundings m_surroundings;
    QTemporaryDir m_folder;
    // Declared after the surroundings and the folder, so it is destroyed before them and its file
    // is there as long as it lives.
    std::unique_ptr<SketchWorkspace> m_workspace;
};
