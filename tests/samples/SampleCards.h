#pragma once

#include "board/views/cards/CreatorCard.h"
#include "support/TestSession.h"

#include <QVariantMap>

/// Cards of a board in any state, whose questions stand in a project:
///
///     cards.make({ place: Qt.point(0, 0), questions: 4, number: 3, selected: true })
///     cards.make({ kind: "Zeichnung", prompt: "Wo entspringt die Donau?", opening: 1 })
class SampleCards : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(ProjectSession* session READ session CONSTANT)

public:
    using QObject::QObject;

    Q_INVOKABLE CreatorCard* make(const QVariantMap& state);
    /// Changes something about it.
    Q_INVOKABLE void change(CreatorCard* card, const QVariantMap& state);

    ProjectSession* session() { return &m_session; }

private:
    qint64 addQuestion(const QVariantMap& state);

    Surroundings m_surroundings;
    TestSession m_session{m_surroundings};
};
