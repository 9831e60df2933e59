#pragma once

#include "board/views/panels/ProjectRules.h"

/// The rules of the whole quiz.
class QuizRulesController : public ProjectRules
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool points READ points WRITE setPoints NOTIFY changed)
    Q_PROPERTY(bool shops READ shops WRITE setShops NOTIFY changed)
    Q_PROPERTY(bool coins READ coins NOTIFY changed)       ///< players collect and spend them
    Q_PROPERTY(int shopCount READ shopCount NOTIFY changed) ///< joker shops that stand on routes

public:
    using ProjectRules::ProjectRules;

    bool points() const { return project().quizRules.points; }
    bool shops() const { return project().quizRules.shops; }
    bool coins() const { return project().quizRules.coins(); }
    int shopCount() const { return int(project().sequence.shopRules.size()); }

    void setPoints(bool on);
    void setShops(bool on);

    /// Puts all rules of the project on the clipboard, to be handed on. Gives what to tell the person.
    Q_INVOKABLE QString copyRuleDraft() const;
};
