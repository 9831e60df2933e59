#pragma once

#include "questions/views/QuestionRows.h"
#include "VelariUI/Ink/VelariInk.h"

/// A thing to be put in order, ranked, paired up or sorted; also one of the counterparts or categories.
class ActivityRow : public QuestionPartOf<QuizActivityState::Item>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")
    Q_PROPERTY(QString id READ id CONSTANT) ///< under which it is dragged
    /// The beginning of its text, for what belongs to the row: views look at it at each key, and a long text would keep
    /// their scripts busy.
    Q_PROPERTY(QString label READ label NOTIFY changed)

public:
    using QuestionPartOf::QuestionPartOf;

    QUIZ_FIELD(QString, text)
    QUIZ_FIELD(int, color)

    QString id() const { return uuidText(data().id); }
    QString label() const;
};

class ActivityRows : public QuestionRowsOf<ActivityRow, QuizActivityState::Item>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("An ActivityController has them.")

public:
    using QuestionRowsOf::QuestionRowsOf;
};

/// What is put in order, ranked, paired up or sorted: by the author who makes the solution, or by a player in a copy.
/// Rows are named by their ids. A name that nobody has changes nothing.
class ActivityController : public QuestionPartOf<QuizActivityState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int kind READ kind NOTIFY changed) ///< an ActivityKind
    Q_PROPERTY(ActivityRows* items READ items CONSTANT)
    Q_PROPERTY(ActivityRows* partners READ partners CONSTANT)
    Q_PROPERTY(ActivityRows* groups READ groups CONSTANT)
    Q_PROPERTY(int itemLimit READ itemLimit NOTIFY changed)
    Q_PROPERTY(int groupLimit READ groupLimit CONSTANT)
    Q_PROPERTY(int maximumTop READ maximumTop NOTIFY changed)
    Q_PROPERTY(bool validTop READ validTop NOTIFY changed)
    Q_PROPERTY(bool ready READ ready NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY changed)             ///< with its list
    Q_PROPERTY(QString repeatProblem READ repeatProblem NOTIFY changed) ///< with its texts
    Q_PROPERTY(QString groupProblem READ groupProblem NOTIFY changed)
    Q_PROPERTY(QString readinessHint READ readinessHint NOTIFY changed) ///< what to do until it is ready

public:
    explicit ActivityController(QObject* parent = nullptr);

    QUIZ_FIELD(int, top)
    QUIZ_FIELD(bool, ordered)

    int kind() const { return int(activityKind()); }
    ActivityRows* items() { return &m_items; }
    ActivityRows* partners() { return &m_partners; }
    ActivityRows* groups() { return &m_groups; }
    int itemLimit() const { return ::itemLimit(activityKind()); }
    int groupLimit() const { return int(QuizActivityState::groupLimit); }
    int maximumTop() const { return int(data().maximumTop()); }
    bool validTop() const { return data().validTop(); }
    bool ready() const { return data().ready(activityKind()); }
    QString problem() const { return data().listProblem(activityKind()).value_or(QString()); }
    QString repeatProblem() const { return data().repeatProblem(activityKind()).value_or(QString()); }
    QString groupProblem() const { return data().groupLimitProblem().value_or(QString()); }
    QString readinessHint() const;

    /// What an item or a counterpart is called where it is spoken of.
    Q_INVOKABLE QString nameOf(const QString& row) const;

    Q_INVOKABLE void append();
    Q_INVOKABLE void remove(const QString& item);
    Q_INVOKABLE void move(const QString& item, int to);

    /// The place of the term that a counterpart belongs to, -1 while it is open.
    Q_INVOKABLE int termOf(const QString& partner) const;
    Q_INVOKABLE void join(const QString& term, const QString& partner);
    /// The lines between the terms and their counterparts, whose ends lie at these points, in their orders.
    Q_INVOKABLE QList<InkLine> threads(const QList<QPointF>& terms, const QList<QPointF>& partners) const;

    Q_INVOKABLE void addGroup();
    Q_INVOKABLE void removeGroup(const QString& group); ///< what belonged to it is open again
    /// The place of the category that an item belongs to, -1 while it is open.
    Q_INVOKABLE int groupOf(const QString& item) const;
    Q_INVOKABLE QString groupName(int place) const;
    Q_INVOKABLE QString groupLabel(int place) const;         ///< the beginning of its name, for a button of one line
    Q_INVOKABLE void assign(const QString& item, int group); ///< -1 leaves it open
    /// The places of all that belong to a category, or with -1 of those that are open.
    Q_INVOKABLE QList<int> members(int group) const;

private:
    QuizActivityKind activityKind() const;

    ActivityRows m_items;
    ActivityRows m_partners;
    ActivityRows m_groups;
};

/// The kinds of activities, by name.
class ActivityKinds : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(ActivityKind)
    QML_SINGLETON

public:
    QUIZ_CASE(QuizActivityKind, order)
    QUIZ_CASE(QuizActivityKind, ranking)
    QUIZ_CASE(QuizActivityKind, pairs)
    QUIZ_CASE(QuizActivityKind, categories)
};
