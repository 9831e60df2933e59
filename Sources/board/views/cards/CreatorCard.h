#pragma once

#include "board/cards/BoardCard.h"
#include "board/cards/CreatorBoardInput.h"
#include "board/views/cards/CreatorCardPort.h"

#include <QColor>
#include <QPainterPath>

#include <array>

/// A card as CreatorCardView shows it. The board hands it a new BoardCard whenever something about it may have changed;
/// only what did change is drawn anew, so that a card at rest costs nothing.
///
/// What the hand and the keyboard do to the card comes back as signals, from `triggered` on. Points are those of the
/// board's view.
class CreatorCard : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The board makes them.")
    Q_PROPERTY(qint64 floorID READ floorID NOTIFY floorChanged)
    Q_PROPERTY(bool question READ isQuestion NOTIFY floorChanged) ///< a single one; otherwise a stage

    // Where it lies on the board and how it touches it
    Q_PROPERTY(QPointF center READ center NOTIFY centerChanged)
    Q_PROPERTY(QSizeF size READ size NOTIFY sizeChanged)
    Q_PROPERTY(int order READ order NOTIFY orderChanged)
    Q_PROPERTY(double scale READ scale NOTIFY poseChanged)
    Q_PROPERTY(double opacity READ opacity NOTIFY poseChanged)
    Q_PROPERTY(double offset READ offset NOTIFY poseChanged) ///< of its plate, downwards
    Q_PROPERTY(double lift READ lift NOTIFY poseChanged)
    Q_PROPERTY(double support READ support NOTIFY poseChanged)
    Q_PROPERTY(double pressure READ pressure NOTIFY poseChanged)
    Q_PROPERTY(QPainterPath outline READ outline NOTIFY poseChanged) ///< while the hand pulls it out of shape

    // Its face
    Q_PROPERTY(QString title READ title NOTIFY faceChanged)       ///< the kind of a question, or "Etage 03"
    Q_PROPERTY(QString category READ category NOTIFY faceChanged) ///< of a question
    Q_PROPERTY(QString preview READ preview NOTIFY faceChanged)   ///< the text of a question
    Q_PROPERTY(QString symbol READ symbol NOTIFY faceChanged)
    Q_PROPERTY(QString draftState READ draftState NOTIFY faceChanged) ///< of a stage that the start doesn't lead to
    Q_PROPERTY(QString count READ count NOTIFY faceChanged)           ///< of a stage's questions
    Q_PROPERTY(bool effects READ hasEffects NOTIFY faceChanged)
    Q_PROPERTY(bool colored READ isColored NOTIFY faceChanged)   ///< otherwise it has the standard colour
    Q_PROPERTY(QColor tint READ tint NOTIFY faceChanged)         ///< of its glass
    Q_PROPERTY(QColor textInk READ textInk NOTIFY faceChanged)   ///< the same for text and symbols
    Q_PROPERTY(bool selected READ isSelected NOTIFY faceChanged) ///< picked to be bundled

    Q_PROPERTY(bool active READ isActive NOTIFY activeChanged) ///< it is opened, carried or set up

    // What can be done with it
    /// A field on it has the keyboard, and shows that itself. Its view tells.
    Q_PROPERTY(bool writing READ isWriting WRITE setWriting NOTIFY writingChanged)
    Q_PROPERTY(bool keyboard READ hasKeyboard NOTIFY stateChanged)
    Q_PROPERTY(bool ringed READ isRinged NOTIFY stateChanged) ///< it has the keyboard among cards that are picked
    Q_PROPERTY(bool interactive READ isInteractive NOTIFY stateChanged) ///< the pointer is near
    Q_PROPERTY(bool movable READ isMovable NOTIFY stateChanged)         ///< the hand can take it
    Q_PROPERTY(bool connectable READ isConnectable NOTIFY stateChanged) ///< its ports are offered
    Q_PROPERTY(bool usable READ isUsable NOTIFY stateChanged)           ///< what it shows when opened takes the hand
    Q_PROPERTY(bool collapsible READ isCollapsible NOTIFY stateChanged)
    Q_PROPERTY(bool settings READ showsSettings NOTIFY stateChanged) ///< those of its stage
    Q_PROPERTY(QString help READ help NOTIFY stateChanged)
    Q_PROPERTY(QString collapseLabel READ collapseLabel NOTIFY stateChanged)
    Q_PROPERTY(QString spokenName READ spokenName NOTIFY stateChanged)
    Q_PROPERTY(QString spokenState READ spokenState NOTIFY stateChanged)
    Q_PROPERTY(QString spokenHelp READ spokenHelp NOTIFY stateChanged)

    // Opened to its editor
    Q_PROPERTY(bool opened READ isOpened NOTIFY openingChanged) ///< or on the way there
    Q_PROPERTY(double opening READ opening NOTIFY openingChanged)
    Q_PROPERTY(QSizeF contentSize READ contentSize NOTIFY openingChanged) ///< with its head; empty when closed
    Q_PROPERTY(double contentOpacity READ contentOpacity NOTIFY openingChanged)
    Q_PROPERTY(
        qint64 member READ member NOTIFY openingChanged)      ///< the question of a stage that is shown; 0 is the list
    Q_PROPERTY(bool ready READ isReady NOTIFY openingChanged) ///< it takes the height of its content
    Q_PROPERTY(double viewHeight READ viewHeight NOTIFY openingChanged)    ///< of the board
    /// The question that it shows can be written now. Its view tells, once that has the keyboard.
    Q_PROPERTY(bool editing READ isEditing WRITE setEditing NOTIFY editingChanged)
    Q_PROPERTY(bool compact READ isCompact NOTIFY openingChanged)          ///< there is no room for a large editor
    Q_PROPERTY(QString imageNotice READ imageNotice NOTIFY openingChanged) ///< what became of the pictures it was given
    Q_PROPERTY(QColor imageNoticeInk READ imageNoticeInk NOTIFY openingChanged)
    Q_PROPERTY(double headerHeight READ headerHeight CONSTANT)
    Q_PROPERTY(double closedHeight READ closedHeight CONSTANT)

    // In the hand
    Q_PROPERTY(bool carried READ isCarried NOTIFY carryChanged)
    Q_PROPERTY(bool placeable READ isPlaceable NOTIFY carryChanged)
    Q_PROPERTY(double presence READ presence NOTIFY carryChanged) ///< how much of it is seen above what lies below
    Q_PROPERTY(int collected READ collected NOTIFY carryChanged)
    Q_PROPERTY(bool shaken READ isShaken NOTIFY carryChanged)
    Q_PROPERTY(QString hint READ hint NOTIFY carryChanged) ///< empty where the card just lands
    Q_PROPERTY(QString hintSymbol READ hintSymbol NOTIFY carryChanged)
    Q_PROPERTY(bool refused READ isRefused NOTIFY carryChanged)

    Q_PROPERTY(QList<CreatorCardPort*> ports READ ports CONSTANT) ///< of its four sides

public:
    explicit CreatorCard(const BoardCard& card, QObject* parent = nullptr);

    void show(const BoardCard& card);
    const BoardCard& shown() const { return m_card; }
    CreatorCardPort& port(CreatorFloorSide side) const { return *m_ports[size_t(side)]; }

    /// A key while the card has the keyboard. Gives whether the card takes it.
    Q_INVOKABLE bool press(int key, int modifiers, bool repeated);
    Q_INVOKABLE void click(bool second) { emit triggered(second ? Trigger::doubleClick : Trigger::click); }
    /// Asks for a question of the stage, or with 0 for the list of them.
    Q_INVOKABLE void select(qint64 member) { emit memberSelected(member ? std::optional(member) : std::nullopt); }

    qint64 floorID() const { return m_card.state.floor.id; }
    bool isQuestion() const { return m_card.state.floor.isQuestion(); }

    QPointF center() const { return m_card.place.center; }
    QSizeF size() const { return m_card.state.cardSize; }
    int order() const { return m_card.order; }
    double scale() const { return m_card.scale * m_card.place.pose.previewScale; }
    double opacity() const { return m_card.opacity; }
    double offset() const { return m_card.place.pose.offset; }
    double lift() const { return m_card.place.pose.lift; }
    double support() const { return m_card.place.pose.support; }
    double pressure() const { return m_card.place.pose.pressure; }
    QPainterPath outline() const;

    QString title() const;
    QString category() const;
    QString preview() const { return m_card.state.title.value_or(QString()); }
    QString symbol() const;
    QString draftState() const;
    QString count() const;
    bool hasEffects() const { return !m_card.state.floor.effects.empty(); }
    bool isColored() const { return !isQuestion() && m_card.state.floor.color != CreatorFloorColor(); }
    QColor tint() const;
    QColor textInk() const;
    bool isSelected() const { return m_card.state.selected; }

    bool isActive() const { return isCarried() || m_card.settings || !contentSize().isEmpty(); }

    bool isHighlighted() const;
    bool isWriting() const { return m_writing; }
    void setWriting(bool writing);
    bool hasKeyboard() const { return m_card.state.focused && !m_card.state.portFocus; }
    bool isRinged() const { return m_card.marked && m_card.state.selecting; }
    bool isInteractive() const { return m_card.state.interactive; }
    bool isMovable() const;
    bool isConnectable() const;
    bool isUsable() const;
    bool isCollapsible() const;
    bool showsSettings() const { return m_card.settings; }
    QString help() const;
    QString collapseLabel() const;
    QString spokenName() const;
    QString spokenState() const;
    QString spokenHelp() const;

    bool isOpened() const { return m_card.opened; }
    double opening() const { return m_card.opening; }
    QSizeF contentSize() const;
    double contentOpacity() const;
    qint64 member() const { return m_card.member.value_or(0); }
    bool isReady() const { return m_card.ready; }
    bool isEditing() const { return m_editing; }
    void setEditing(bool editing);
    double viewHeight() const { return m_card.viewHeight; }
    bool isCompact() const;
    QString imageNotice() const;
    QColor imageNoticeInk() const;
    static constexpr double headerHeight() { return CreatorLayout::editorHeaderHeight; }
    static constexpr double closedHeight() { return CreatorLayout::tileSize.height(); }

    bool isCarried() const { return m_card.carry.has_value(); }
    bool isPlaceable() const { return !m_card.carry || m_card.carry->placementValid; }
    double presence() const;
    int collected() const { return m_card.carry ? int(m_card.carry->collected) : 0; }
    bool isShaken() const { return m_card.carry && m_card.carry->shaken; }
    QString hint() const { return currentHint().text; }
    QString hintSymbol() const { return currentHint().symbol; }
    bool isRefused() const { return currentHint().refuses; }

    QList<CreatorCardPort*> ports() const { return {m_ports.begin(), m_ports.end()}; }

signals:
    void floorChanged();
    void centerChanged();
    void sizeChanged();
    void orderChanged();
    void poseChanged();
    void faceChanged();
    void activeChanged();
    void stateChanged();
    void writingChanged();
    void openingChanged();
    void editingChanged();
    void carryChanged();

    void triggered(CreatorBoardInput::Trigger trigger);
    void moved(CreatorFloorSide side); ///< by an arrow key
    void toggled();                    ///< by its button
    void focused();                    ///< the keyboard came here by itself
    void left();                       ///< the keyboard has gone from the card and all that is on it
    void menuRequested(QPointF pointer);
    void settingsClosed();
    void memberSelected(std::optional<qint64> member);
    void measured(double contentHeight);          ///< without the head
    void imagesWanted(qint64 question, int slot); ///< the author wants to choose pictures for this place on
    void imagesDropped(qint64 question, int slot, const QList<QUrl>& files);
    void dragged(QPointF start, QPointF pointer);
    void dropped(QPointF pointer);
    void dragCancelled();

private:
    using Trigger = CreatorBoardInput::Trigger;

    BoardCarry::Hint currentHint() const;

    BoardCard m_card;
    bool m_writing = false;
    bool m_editing = false;
    std::array<CreatorCardPort*, 4> m_ports;
};
