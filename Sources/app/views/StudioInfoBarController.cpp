/*
 * Passes what the info bar does on to the project session and reports back through signals. The
 * session may be missing, so each action checks for it first. Opening a project runs on as a
 * detached coroutine that outlives the call, and opened() follows only once it has succeeded.
 */
#include "app/views/StudioInfoBarController.h"

#include "platform/FileManager.h"
#include "platform/Tasks.h"
#include "platform/Text.h"
#include "VelariUI/SurroundingsType.h"

#include <QQmlEngine>

void StudioInfoBarController::setProject(ProjectSession* project)
{
    if (!m_project.take(project, this, &StudioInfoBarController::changed))
        return;
    emit projectChanged();
    emit changed();
}

void StudioInfoBarController::setName(const QString& name)
{
    if (project() && name != data().name)
        project()->change([&](CreatorProject& project) { project.name = name; });
}

QuestionKind StudioInfoBarController::suggestion()
{
    // Chosen when first asked for and then kept, so that the property stays the same until
    // suggestAnother().
    if (!m_suggestion)
        m_suggestion = anotherKind();
    return {*m_suggestion};
}

void StudioInfoBarController::suggestAnother()
{
    m_suggestion = anotherKind();
    emit suggestionChanged();
}

/// By chance, and never the one that is suggested now.
CreatorQuestionModule StudioInfoBarController::anotherKind() const
{
    auto kinds = CreatorQuestionModule::allCases();
    // The current kind is taken out before the draw, so the remainder below picks among the others
    // only.
    if (m_suggestion)
        std::erase(kinds, *m_suggestion);
    return kinds[SurroundingsType::create(qmlEngine(this), nullptr)->random() % kinds.size()];
}

QList<SavedProject> StudioInfoBarController::savedProjects() const
{
    if (!project())
        return {};
    const std::map<QUuid, QString> index = project()->index();
    // Titles are counted first, because only those that occur more than once get the first six
    // characters of their id: two projects "Castle" become "Castle · 1a2b3c" and "Castle ·
    // 4d5e6f".
    std::map<QString, int> sameTitle;
    for (const auto& [id, title] : index)
        ++sameTitle[title];

    QList<SavedProject> projects;
    for (const auto& [id, title] : index)
        projects += {id, sameTitle[title] == 1 ? title : title + QStringLiteral(" · ") + uuidText(id).left(6)};
    return projects;
}

void StudioInfoBarController::open(const QUuid& id)
{
    if (project())
        detach(openThenTell(this, project(), id));
}

QCoro::Task<> StudioInfoBarController::openThenTell(QPointer<StudioInfoBarController> self,
                                                    QPointer<ProjectSession> project, QUuid id)
{
    // Controller and session can both be destroyed during the wait, hence the guarded pointers and
    // the checks after it.
    QCoro::Task<> opening = project->open(id);
    co_await opening;
    if (self && project && project->enabled())
        emit self->opened();
}

void StudioInfoBarController::save()
{
    if (project())
        detach(project()->save());
}

void StudioInfoBarController::showFolder() const
{
    if (project())
        showInFileManager(project()->projects() + u'/' + uuidText(data().id));
}
