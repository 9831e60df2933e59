#pragma once

#include "questions/media/QuizMediaPlayer.h"

#include <QtQml/qqml.h>

/// A clip of a file, or a rhythm that can be seen but not heard.
class SampleClip : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString file MEMBER m_file WRITE open NOTIFY changed)
    Q_PROPERTY(bool video MEMBER m_video NOTIFY changed) ///< set before the file
    Q_PROPERTY(QuizMediaSource::Pointer source MEMBER m_source NOTIFY changed)

public:
    explicit SampleClip(QObject* parent = nullptr);

    Q_INVOKABLE void prepare(QuizMediaPlayer* player, double start, double length, const QuizFilter& filter) const;

signals:
    void changed();

private:
    void open(const QString& file);

    QString m_file;
    bool m_video = false;
    QuizMediaSource::Pointer m_source;
};
