#pragma once

#include "questions/elements/ElementRound.h"
#include "questions/trial/views/QuestionTrialController.h"
#include "questions/views/QuestionPart.h"
#include "VelariUI/Ink/VelariInk.h"

/// A place in the periodic table: an element, or a mark that tells where some of them stand.
struct ElementCell {
    Q_GADGET
    QML_VALUE_TYPE(elementCell)
    Q_PROPERTY(int id MEMBER id CONSTANT) ///< the atomic number; 0 for a mark
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(QString name MEMBER name CONSTANT)
    Q_PROPERTY(int column MEMBER column CONSTANT) ///< of the whole table, as chemists count
    Q_PROPERTY(int row MEMBER row CONSTANT)
    Q_PROPERTY(QPoint place MEMBER place CONSTANT) ///< where it is shown, from 0

public:
    int id = 0;
    QString symbol;
    QString name;
    int column = 0;
    int row = 0;
    QPoint place;
};

/// The periodic table and its colours.
class ElementCells : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    using QObject::QObject;

    Q_INVOKABLE static QList<ElementCell> cells(bool large);
    /// Each element has an ink of its own, which goes with the surface that it stands on.
    Q_INVOKABLE static QColor ink(int element, bool light);
    /// The outline of an empty place of that size.
    Q_INVOKABLE static QList<InkLine> gap(double side, double radius, const QColor& color);
};

/// The elements that are missing from a table.
class QuizElementsController : public QuestionPartOf<QuizElementsState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool large READ large NOTIFY changed)
    Q_PROPERTY(QList<int> selected READ selected NOTIFY changed)
    Q_PROPERTY(int limit READ limit CONSTANT)
    Q_PROPERTY(bool fitsSmall READ fitsSmall NOTIFY changed) ///< nothing would get lost in the small table

public:
    explicit QuizElementsController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.elements; }, parent)
    {
    }

    bool large() const { return data().large(); }
    QList<int> selected() const;
    int limit() const { return int(QuizElementsState::limit); }
    bool fitsSmall() const;

    Q_INVOKABLE void setLarge(bool large);
    Q_INVOKABLE void toggle(int element);
    Q_INVOKABLE static QString symbol(int element);
    Q_INVOKABLE static QString name(int element);
};

/// Somebody completes the table.
class ElementTrialController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QuestionTrialController* trial READ trial WRITE setTrial NOTIFY roundChanged)
    Q_PROPERTY(bool large READ large NOTIFY roundChanged)
    Q_PROPERTY(QList<int> gaps READ gaps NOTIFY roundChanged)
    Q_PROPERTY(QStringList symbols READ symbols NOTIFY roundChanged) ///< as they lie in the tray at first
    Q_PROPERTY(QString attempt READ attempt NOTIFY roundChanged)
    Q_PROPERTY(QStringList available READ available NOTIFY changed)
    Q_PROPERTY(QString selected READ selected NOTIFY changed) ///< the symbol that is picked up
    Q_PROPERTY(bool complete READ complete NOTIFY changed)
    Q_PROPERTY(bool evaluated READ evaluated NOTIFY changed)
    Q_PROPERTY(bool correct READ correct NOTIFY changed)

public:
    using QObject::QObject;

    QuestionTrialController* trial() const { return m_trial; }
    void setTrial(QuestionTrialController* trial);

    bool large() const { return m_trial && m_trial->trial().question().elements.large(); }
    QList<int> gaps() const;
    QStringList symbols() const { return m_symbols; }
    QString attempt() const { return uuidText(m_round.attempt()); }
    QStringList available() const { return m_round.available(); }
    QString selected() const { return m_round.selected().value_or(QString()); }
    bool complete() const { return m_round.complete(); }
    bool evaluated() const { return m_round.result().has_value(); }
    bool correct() const { return m_round.result().value_or(false); }

    Q_INVOKABLE QString placed(int gap) const { return m_round.placements().value(gap); }
    Q_INVOKABLE void select(const QString& symbol);
    Q_INVOKABLE void activate(int gap);
    /// Takes what was dragged there, "attempt symbol".
    Q_INVOKABLE void drop(const QString& dragged, int gap);
    Q_INVOKABLE void evaluate();
    Q_INVOKABLE void shuffle();

signals:
    void roundChanged();
    void changed();

private:
    QPointer<QuestionTrialController> m_trial;
    ElementRound m_round{QuizElementsState()};
    QStringList m_symbols;
};
