#pragma once

#include "dashboard/DashboardState.h"
#include "entry/FirstRoute.h"
#include "notebook/StudyDeskStart.h"

#include <QPointer>

/// The desk that a first visit leads to, or that the dashboard asks for.
struct FirstWorkspace {
    Q_GADGET
    Q_PROPERTY(bool playing READ playing CONSTANT) ///< a first round
    Q_PROPERTY(bool writing READ writing CONSTANT) ///< a first task
    Q_PROPERTY(int route READ routeNumber CONSTANT)
    Q_PROPERTY(StudyDeskStart study READ study CONSTANT)
    Q_PROPERTY(bool practising READ practising CONSTANT) ///< there is a topic to practise
    Q_PROPERTY(LearningTopic topic READ topic CONSTANT)  ///< without an id none
    Q_PROPERTY(QString prompt READ prompt CONSTANT)      ///< of the task that is suggested
    Q_PROPERTY(QString answer READ answer CONSTANT)

public:
    QUuid id = QUuid::createUuid();
    QPointer<DashboardState> owner; ///< it belongs to this dashboard and goes with it
    FirstRoute route = FirstRoute::custom;
    QString customTitle;

    bool playing() const { return info(route).activity == FirstActivity::play; }
    bool writing() const { return !playing() && info(route).activity != FirstActivity::practice; }
    bool practising() const { return ::topic(route).has_value(); }
    int routeNumber() const { return int(route); }
    /// What the study desk begins with.
    StudyDeskStart study() const;
    LearningTopic topic() const { return ::topic(route).value_or(LearningTopic()); }
    QString prompt() const { return lesson(route).value_or(FirstLesson()).prompt; }
    QString answer() const { return lesson(route).value_or(FirstLesson()).answer; }
};
