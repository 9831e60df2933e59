#pragma once

#include "questions/views/QuestionPart.h"

/// A line of a song with a gap, as players read it.
class QuizLyricsController : public QuestionPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString solution READ solution NOTIFY changed) ///< what belongs into the gap
    Q_PROPERTY(bool solved READ solved NOTIFY changed)        ///< something does
    Q_PROPERTY(QString before READ before NOTIFY changed)     ///< with the space that parts it from the gap
    Q_PROPERTY(QString after READ after NOTIFY changed)

public:
    using QuestionPart::QuestionPart;

    QString solution() const;
    bool solved() const { return !solution().isEmpty(); }
    QString before() const;
    QString after() const;

private:
    void follow() override { emit changed(); }
};
