#pragma once

#include "entry/FirstChoice.h"
#include "entry/FirstExample.h"

#include <QColor>
#include <QtQml/qqml.h>

class Surroundings;

/// An activity as newcomers see it in the list.
struct FirstActivityEntry {
    Q_GADGET
    QML_VALUE_TYPE(firstActivity)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(QColor accent MEMBER accent CONSTANT)

public:
    QString title;
    QString symbol;
    QColor accent;

    static FirstActivityEntry of(FirstActivity activity);
};

/// The example of an activity, with lines that end where they may be broken.
struct FirstExampleEntry {
    Q_GADGET
    QML_VALUE_TYPE(firstExample)
    Q_PROPERTY(int activity MEMBER activity CONSTANT) ///< its place in the list; -1 for none
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(QColor accent MEMBER accent CONSTANT)
    Q_PROPERTY(QString question MEMBER question CONSTANT)
    Q_PROPERTY(QStringList answers MEMBER answers CONSTANT) ///< to be tried; none once one was
    Q_PROPERTY(QStringList told MEMBER told CONSTANT)       ///< of the activity, or in return to an answer
    Q_PROPERTY(bool answered MEMBER answered CONSTANT)

public:
    int activity = -1;
    QString title;
    QString symbol;
    QColor accent;
    QString question;
    QStringList answers;
    QStringList told;
    bool answered = false;

    static FirstExampleEntry of(FirstActivity activity, const QString& answer);
    friend bool operator==(const FirstExampleEntry&, const FirstExampleEntry&) = default;
};

/// An answer that can be picked.
struct FirstRouteEntry {
    Q_GADGET
    QML_VALUE_TYPE(firstRoute)
    Q_PROPERTY(int route MEMBER route CONSTANT)
    Q_PROPERTY(QString name MEMBER name CONSTANT) ///< as it is stored
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)

public:
    int route = -1;
    QString name;
    QString title;
    QString symbol;

    static FirstRouteEntry of(FirstRoute route);
    static QList<FirstRouteEntry> of(const QList<FirstRoute>& routes);
    friend bool operator==(const FirstRouteEntry&, const FirstRouteEntry&) = default;
};

/// One of the questions that follow the example.
struct FirstStep {
    Q_GADGET
    QML_VALUE_TYPE(firstStep)
    Q_PROPERTY(QString name MEMBER name CONSTANT) ///< of the activity, or of the answer that led here
    Q_PROPERTY(QString question MEMBER question CONSTANT)
    Q_PROPERTY(QString note MEMBER note CONSTANT)
    Q_PROPERTY(QList<FirstRouteEntry> options MEMBER options CONSTANT)
    Q_PROPERTY(FirstRouteEntry task MEMBER task CONSTANT) ///< offered besides; without a title there is none
    Q_PROPERTY(bool searching MEMBER searching CONSTANT)  ///< one of many topics is sought in place of the options
    Q_PROPERTY(int focus MEMBER focus CONSTANT) ///< the option that gets the keyboard: the one that one comes back from

public:
    QString name;
    QString question;
    QString note;
    QList<FirstRouteEntry> options;
    FirstRouteEntry task;
    bool searching = false;
    int focus = -1;

    friend bool operator==(const FirstStep&, const FirstStep&) = default;
};

/// Leads newcomers through the questions of their first visit.
class FirstChoiceController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<FirstActivityEntry> activities READ activities CONSTANT)
    Q_PROPERTY(int selected READ selected NOTIFY changed) ///< the place of the chosen activity; -1 for none
    Q_PROPERTY(QColor accent READ accent NOTIFY changed)  ///< of the chosen activity, or else the first
    Q_PROPERTY(bool showingExample READ showingExample NOTIFY changed)
    Q_PROPERTY(bool personalizing READ personalizing NOTIFY changed)
    Q_PROPERTY(double notchCenter READ notchCenter NOTIFY changed) ///< of the paper sheets, as of a PaperSheet
    Q_PROPERTY(double notchDepth READ notchDepth NOTIFY changed)
    Q_PROPERTY(FirstStep step READ step NOTIFY stepChanged)

    // The example that is seen. While one gives way to another, `follow` moves them on.
    Q_PROPERTY(bool switching READ switching NOTIFY exampleChanged)
    Q_PROPERTY(FirstExampleEntry example READ example NOTIFY exampleChanged)
    Q_PROPERTY(double exampleOpacity READ exampleOpacity NOTIFY exampleChanged)
    Q_PROPERTY(double exampleOffset READ exampleOffset NOTIFY exampleChanged) ///< downwards, in pixels

public:
    using QObject::QObject;

    static QList<FirstActivityEntry> activities();
    int selected() const { return m_choice.selected ? int(*m_choice.selected) : -1; }
    QColor accent() const { return info(m_choice.selected.value_or(FirstActivity::practice)).accent; }
    bool showingExample() const { return m_choice.showingExample; }
    bool personalizing() const { return m_choice.personalizing; }
    double notchCenter() const { return wave().center; }
    double notchDepth() const { return wave().depth; }
    FirstStep step() const;

    bool switching() const { return m_switch.has_value(); }
    FirstExampleEntry example() const;
    double exampleOpacity() const { return m_frame.opacity; }
    double exampleOffset() const { return m_frame.offset; }
    Q_INVOKABLE void follow();

    Q_INVOKABLE void select(int activity);
    Q_INVOKABLE void tryAnswer(const QString& answer);
    Q_INVOKABLE void proceed();
    Q_INVOKABLE void pick(int route);
    Q_INVOKABLE void goBack();
    Q_INVOKABLE void skip() { emit finished(m_choice.skip()); }

    /// The topics that go with what is typed into the search.
    Q_INVOKABLE QList<FirstRouteEntry> topics(const QString& sought) const;
    /// Whether what is typed can name an own topic.
    Q_INVOKABLE bool canCreate(const QString& title) const { return m_choice.create(title).has_value(); }
    Q_INVOKABLE void create(const QString& title);
    /// Whether a drag from there leads back from an example to the list.
    Q_INVOKABLE static bool leadsBack(double startX, QPointF way) { return returnsToChoices(startX, way); }

signals:
    void changed();
    void stepChanged();
    void exampleChanged();
    void left(); ///< there is nothing to go back to
    void finished(const FirstVisitEnd& end);

private:
    Surroundings& surroundings() const;
    ActivityWave wave() const { return ActivityWave(m_choice.showingExample ? m_choice.selected : std::nullopt); }
    void take(const FirstChoice& choice);

    FirstChoice m_choice;
    std::optional<FirstRoute> m_focus; ///< the answer that one came back from
    std::optional<ExampleSwitch> m_switch;
    ExampleSwitch::Frame m_frame{FirstActivity::practice, 1, 0};
};
