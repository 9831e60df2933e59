#pragma once

#include "questions/views/QuestionController.h"

/// A question of any kind, as an author begins it or as it is when all is written:
///
///     SampleQuestion { sample: "Lückentext"; written: true }
class SampleQuestion : public QuestionController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString sample READ sample WRITE setSample NOTIFY sampleChanged) ///< of its kind
    Q_PROPERTY(bool written MEMBER m_written WRITE setWritten NOTIFY sampleChanged)
    Q_PROPERTY(int answers MEMBER m_answers WRITE setAnswers NOTIFY sampleChanged) ///< so many to choose from
    Q_PROPERTY(bool pictures MEMBER m_pictures WRITE setPictures NOTIFY
                   sampleChanged) ///< fill its places, also that beside its prompt
    Q_PROPERTY(QString fault MEMBER m_fault WRITE setFault NOTIFY sampleChanged) ///< one of `faults`
    Q_PROPERTY(QStringList faults READ faults NOTIFY sampleChanged)              ///< that its kind can have
    Q_PROPERTY(QString clip MEMBER m_clip WRITE setClip NOTIFY sampleChanged)    ///< file of its clip

public:
    using QuestionController::QuestionController;

    QString sample() const { return m_sample; }
    void setSample(const QString& title);
    void setWritten(bool written);
    void setAnswers(int count);
    void setPictures(bool pictures);
    void setFault(const QString& fault);
    QStringList faults() const;
    void setClip(const QString& file);

signals:
    void sampleChanged();

private:
    void begin();

    QString m_sample;
    bool m_written = false;
    int m_answers = 0;
    bool m_pictures = false;
    QString m_fault;
    QString m_clip;
};
