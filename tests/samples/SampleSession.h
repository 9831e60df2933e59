#pragma once

#include "model/ProjectSession.h"

#include <QQmlParserStatus>
#include <QTemporaryDir>
#include <QtQml/qqml.h>

/// An open project with stages, questions, routes and joker shops.
class SampleSession : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT
    Q_PROPERTY(ProjectSession* session READ session CONSTANT)
    Q_PROPERTY(QString mode MEMBER m_mode) ///< its stored name
    Q_PROPERTY(int stages MEMBER m_stages)
    Q_PROPERTY(int questions MEMBER m_questions) ///< spread over the stages
    Q_PROPERTY(int shops MEMBER m_shops)         ///< on the first routes
    Q_PROPERTY(QString offer MEMBER m_offer)     ///< of these shops, by its stored name
    Q_PROPERTY(CreatorRoute route READ route CONSTANT) ///< the first one
    Q_PROPERTY(qint64 stage READ stage CONSTANT)       ///< the first one

public:
    explicit SampleSession(QObject* parent = nullptr);

    ProjectSession* session() { return &m_session; }
    static CreatorRoute route() { return {1, 2}; }
    static qint64 stage() { return 1; }

    void classBegin() override {}
    void componentComplete() override;

private:
    QString m_mode = QStringLiteral("Brindor");
    int m_stages = 4;
    int m_questions = 12;
    int m_shops = 3;
    QString m_offer = QStringLiteral("standard");

    Surroundings m_surroundings;
    QTemporaryDir m_folder;
    ProjectSession m_session;
};
