#pragma once

#include "platform/Joined.h"
#include "widgets/tools/ToolDrawPool.h"
#include "widgets/tools/views/ToolController.h"

#include <QtQml/qqml.h>

/// Draws one of the names that somebody has written down after the other, until all have come.
class ToolDrawController : public ToolController
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Surroundings* surroundings MEMBER m_surroundings NOTIFY changed REQUIRED)
    /// The names as they were typed, one a line. Other names begin a new round.
    Q_PROPERTY(QString source READ source WRITE setSource NOTIFY changed)
    Q_PROPERTY(QString last READ last NOTIFY changed) ///< that was drawn; empty as long as none was
    Q_PROPERTY(int remaining READ remaining NOTIFY changed)
    Q_PROPERTY(int count READ count NOTIFY changed) ///< of all names

public:
    using ToolController::ToolController;

    QString source() const { return stored(".names", joinedText); }
    void setSource(const QString& source);
    QString last() const { return m_drawn.value(m_drawn.size() - 1); }
    int remaining() const { return int(m_remaining.size()); }
    int count() const { return int(m_pool.size()); }

    Q_INVOKABLE void draw();
    Q_INVOKABLE void restart() { store(".drawn", QString()); }

private:
    void read() override;

    Surroundings* m_surroundings = nullptr;
    QStringList m_pool;
    QStringList m_drawn;
    QStringList m_remaining;
};
