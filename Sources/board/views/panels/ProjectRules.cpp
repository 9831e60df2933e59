/*
 * Emits changed() for a new session, whose rules may differ.
 */
#include "board/views/panels/ProjectRules.h"

void ProjectRules::setSession(ProjectSession* session)
{
    if (!m_project.take(session, this, &ProjectRules::changed))
        return;
    emit sessionChanged();
    emit changed();
}
