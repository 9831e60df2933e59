// Writes a project with a playable question of every kind into a folder of projects, for who uses the studio there.

#include "model/ProjectStore.h"
#include "support/PlayableQuestion.h"

#include <QGuiApplication>

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);

    CreatorProject project;
    project.name = QStringLiteral("Alle Arten");
    for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases()) {
        const auto [row, column] = std::div(int(project.floors.size()), 10);
        project.floors.append(ProjectFloor{.id = project.nextID, .position = {260.0 * column, 130.0 * row}});
        CreatorQuestion question = playableQuestion(kind);
        question.setPrompt(QStringLiteral("Probe: %1 (%2)").arg(question.prompt(), kind.title()));
        project.questions[project.nextID++] = question;
    }
    const auto saved = ProjectStore().save(project, application.arguments().value(1)).result();
    if (!saved)
        qCritical("%s", qUtf8Printable(saved.error().sentence));
    return saved ? 0 : 1;
}
