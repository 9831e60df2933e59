/*
 * Writes a switch into the project only if there is a session and the value differs, and puts the
 * rules on the clipboard as JSON, returning a message for the person.
 */
#include "board/views/panels/QuizRulesController.h"

#include "board/routes/CreatorRuleDraft.h"

#include <QClipboard>
#include <QGuiApplication>

void QuizRulesController::setPoints(bool on)
{
    if (session() && points() != on)
        session()->change([on](CreatorProject& project) { project.quizRules.setPoints(on); });
}

void QuizRulesController::setShops(bool on)
{
    if (session() && shops() != on)
        session()->change([on](CreatorProject& project) { project.quizRules.setShops(on); });
}

QString QuizRulesController::copyRuleDraft() const
{
    const auto json = CreatorRuleDraft(project()).json();
    if (!json)
        return QStringLiteral("Export fehlgeschlagen.");
    QClipboard& clipboard = *QGuiApplication::clipboard();
    clipboard.setText(*json);
    // setText() returns nothing, so reading the text back is how a failed copy is noticed.
    return clipboard.text() == *json ? QStringLiteral("Regelentwurf kopiert.")
                                     : QStringLiteral("Kopieren fehlgeschlagen.");
}
