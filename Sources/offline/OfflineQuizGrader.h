#pragma once

#include "offline/OfflineAssignment.h"

#include <QCoroTask>

/// Has the companion judge answers. Some questions can't be judged without it.
class OfflineQuizGrader
{
public:
    explicit OfflineQuizGrader(QString executable) : m_executable(std::move(executable)) {}

    QCoro::Task<OfflineResult<bool>> grade(OfflineAssignment::Question question, QStringList choices) const;

private:
    QString m_executable;
};
