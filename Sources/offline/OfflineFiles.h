#pragma once

#include "offline/OfflineAssignments.h"
#include "offline/OfflineQuizCopies.h"
#include "platform/Worker.h"

/// All that is kept offline, with the one thread that touches it. Copies stand for the same files, so that work with
/// them comes to its end whatever becomes of who began it.
class OfflineFiles
{
public:
    OfflineFiles(const QString& root, std::shared_ptr<OfflineQuizKeys> keys)
        : m_quizzes(std::make_shared<OfflineQuizCopies>(root, OfflineQuizVault(keys))),
          m_assignments(std::make_shared<OfflineAssignments>(root, OfflineQuizVault(keys)))
    {
    }

    // The work comes after all that was asked for before, and gives a future of its result.
    template <class Work>
    auto quizzes(Work work) const
    {
        return m_worker->run([quizzes = m_quizzes, work = std::move(work)] { return work(*quizzes); });
    }
    template <class Work>
    auto assignments(Work work) const
    {
        return m_worker->run([assignments = m_assignments, work = std::move(work)] { return work(*assignments); });
    }

private:
    std::shared_ptr<OfflineQuizCopies> m_quizzes;
    std::shared_ptr<OfflineAssignments> m_assignments;
    std::shared_ptr<Worker> m_worker = std::make_shared<Worker>();
};
