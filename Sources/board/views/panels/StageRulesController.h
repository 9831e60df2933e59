#pragma once

#include "board/views/panels/ProjectRules.h"

/// An effect that a stage can have, as views show it.
struct StageEffect {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name CONSTANT) ///< tells it from the others
    Q_PROPERTY(QString title MEMBER title CONSTANT)

public:
    QString name;
    QString title;
};

/// The goals, effects and colour of one stage.
class StageRulesController : public ProjectRules
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qint64 stage MEMBER m_stage WRITE setStage NOTIFY stageChanged) ///< its id
    Q_PROPERTY(qint64 questions READ questions NOTIFY changed)                 ///< so many stand on it
    Q_PROPERTY(bool points READ points NOTIFY changed)                         ///< the quiz is played with points

    Q_PROPERTY(bool limited READ limited WRITE setLimited NOTIFY changed) ///< it holds only so many questions
    Q_PROPERTY(qint64 capacity READ capacity WRITE setCapacity NOTIFY changed)
    Q_PROPERTY(qint64 requiredAnswers READ requiredAnswers WRITE setRequiredAnswers NOTIFY changed)
    Q_PROPERTY(double threshold READ threshold WRITE setThreshold NOTIFY changed) ///< in per cent of the points

    Q_PROPERTY(QList<StageEffect> allEffects READ allEffects CONSTANT)
    Q_PROPERTY(QStringList effects READ effects NOTIFY changed) ///< the names of those it has
    Q_PROPERTY(QString color READ color WRITE setColor NOTIFY changed) ///< as a CreatorColorPanel has it

public:
    using ProjectRules::ProjectRules;

    void setStage(qint64 stage);
    qint64 questions() const { return floor().members.size(); }
    bool points() const { return project().quizRules.points; }

    bool limited() const { return floor().rules.capacity.has_value(); }
    qint64 capacity() const { return floor().rules.capacity.value_or(0); }
    qint64 requiredAnswers() const { return floor().rules.requiredAnswers.value_or(questions()); }
    double threshold() const { return double(floor().rules.thresholdPercentage); }
    void setLimited(bool limited);
    void setCapacity(qint64 questions);
    void setRequiredAnswers(qint64 answers);
    void setThreshold(double percentage); ///< rounded
    Q_INVOKABLE void resetRules();

    static QList<StageEffect> allEffects();
    QStringList effects() const;
    Q_INVOKABLE void setEffect(const QString& name, bool on);
    Q_INVOKABLE void removeEffects();

    QString color() const { return floor().color.stored(); }
    void setColor(const QString& color);

signals:
    void stageChanged();

private:
    /// An empty one when it is gone.
    const ProjectFloor& floor() const;
    template <class Edit>
    void edit(Edit edit);

    qint64 m_stage = 0;
};
