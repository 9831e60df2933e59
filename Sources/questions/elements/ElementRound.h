#pragma once

#include "questions/elements/QuizElementsState.h"

#include <QRandomGenerator>

/// A symbol on its way from the tray to a gap.
struct ElementDrag {
    QUuid attempt; ///< the round from whose tray it comes
    QString symbol;
};

/// One try at completing the table: the missing elements are gaps, their symbols lie shuffled in a tray. An action
/// that makes no sense where the round stands changes nothing.
class ElementRound
{
public:
    explicit ElementRound(const QuizElementsState& puzzle, QRandomGenerator& random = *QRandomGenerator::system());

    const QList<QuizElement>& targets() const { return m_targets; }
    /// Drags that began in another round don't end in this one.
    QUuid attempt() const { return m_attempt; }
    /// By the id of the missing element, the symbol in its place.
    const QHash<qint64, QString>& placements() const { return m_placements; }
    /// The symbol picked from the tray.
    const std::optional<QString>& selected() const { return m_selected; }
    /// Whether every symbol was in its place when last evaluated; none since a placement changed.
    std::optional<bool> result() const { return m_result; }

    QStringList available() const; ///< what lies in the tray
    bool complete() const { return !m_targets.isEmpty() && m_placements.size() == m_targets.size(); }

    /// Picks a symbol from the tray or puts it back.
    void select(const QString& symbol);
    /// Fills the gap with the picked symbol; without one, empties it.
    void activate(qint64 gap);
    void place(const ElementDrag& drag, qint64 gap);
    void evaluate();

private:
    QList<QuizElement> m_targets;
    QStringList m_symbols;
    QUuid m_attempt = QUuid::createUuid();
    QHash<qint64, QString> m_placements;
    std::optional<QString> m_selected;
    std::optional<bool> m_result;
};
