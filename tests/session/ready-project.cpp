// Writes a project with a playable question of every kind into a folder of projects, for who uses the studio there.

#include "model/ProjectStore.h"
#include "support/PlayableQuestion.h"

#include <QGuiApplication>

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    constexpr int stageSize = 10;

    CreatorProject project;
    project.name = QStringLiteral("Alle Arten");
    for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases()) {
        if (project.questions.size() % stageSize == 0)
            project.floors.append(ProjectFloor{.id = project.nextID++, .position = {260.0 * project.floors.size(), 0}});
        project.floors.last().members.append(project.nextID);
        CreatorQuestion question = playableQuestion(kind);
        question.setPrompt(question.prompt() + QStringLiteral(" (%1)").arg(kind.title()));
        project.questions[project.nextID++] = question;
    }
    const auto saved = ProjectStore().save(project, application.arguments().value(1)).result();
    if (!saved)
        qCritical("%s", qUtf8Printable(saved.error().sentence));
    return saved ? 0 : 1;
}
