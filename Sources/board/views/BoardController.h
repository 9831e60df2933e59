#pragma once

#include "board/BoardFrame.h"
#include "board/operations/CreatorImageImport.h"
#include "board/views/BoardCards.h"
#include "board/views/BoardKeyboard.h"
#include "board/views/BoardMenuEntry.h"
#include "board/views/controls/CreatorSurfacingControl.h"
#include "board/views/FrameClock.h"
#include "questions/views/QuestionKinds.h"

#include <QPointer>
#include <QQmlParserStatus>
#include <QTimer>

/// The tower board as its view talks to it: what it shows now, and what can be done with it. Points are those of the
/// view. The board is worked out anew at most once for each frame, and not at all while nothing happens.
class BoardController : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT
    // Given once, when it is made
    Q_PROPERTY(ProjectSession* session READ session WRITE setSession REQUIRED)
    Q_PROPERTY(QQuickItem* view MEMBER m_view REQUIRED)
    Q_PROPERTY(QQuickItem* controls MEMBER m_controls) ///< what lies over the board, and surfaces from it at first
    Q_PROPERTY(bool fromDashboard MEMBER m_fromDashboard NOTIFY changed) ///< the view begins with all of the project
    /// Since when the entry to the board is played, in seconds of Surroundings::uptime; NaN when it isn't.
    Q_PROPERTY(double emergence READ emergence WRITE setEmergence NOTIFY changed)

    // How the board lies in the view
    Q_PROPERTY(BoardCards* cards READ cards CONSTANT)
    Q_PROPERTY(std::shared_ptr<const CreatorBoardPicture> picture READ picture NOTIFY drawn)
    Q_PROPERTY(QPointF origin READ origin NOTIFY drawn)
    Q_PROPERTY(double zoom READ zoom NOTIFY zoomChanged)                 ///< all cards follow it
    Q_PROPERTY(QRectF selectionFrame READ selectionFrame NOTIFY changed) ///< empty while none is being drawn

    // What is going on
    Q_PROPERTY(bool empty READ isEmpty NOTIFY changed)
    Q_PROPERTY(bool world READ isWorld NOTIFY changed)     ///< stages are checkpoints
    Q_PROPERTY(bool opening READ isOpening NOTIFY changed) ///< a card opens or closes
    Q_PROPERTY(bool crowded READ isCrowded NOTIFY changed) ///< an opened card needs the middle of the lower edge
    Q_PROPERTY(bool selecting READ isSelecting NOTIFY changed)
    Q_PROPERTY(int selectedCount READ selectedCount NOTIFY changed)
    Q_PROPERTY(bool canGroup READ canGroup NOTIFY changed)        ///< the selected questions can become a stage
    Q_PROPERTY(bool bundling READ isBundling NOTIFY changed)      ///< and are about to
    Q_PROPERTY(bool branching READ isBranching NOTIFY changed)    ///< a further way from a floor is being drawn
    Q_PROPERTY(bool importing READ isImporting NOTIFY changed)    ///< pictures are on their way into questions
    Q_PROPERTY(bool returning READ isReturning NOTIFY changed)    ///< the board is being left
    Q_PROPERTY(QString stagePanel READ stagePanel NOTIFY changed) ///< which settings a stage shows, if it does
    Q_PROPERTY(bool shopOpen READ isShopOpen NOTIFY changed)      ///< a joker shop shows its settings, here:
    Q_PROPERTY(CreatorRoute shopRoute READ shopRoute NOTIFY changed)
    Q_PROPERTY(QPointF shopCenter READ shopCenter NOTIFY changed)
    Q_PROPERTY(QString category READ category WRITE setCategory NOTIFY changed) ///< whose questions are offered

public:
    explicit BoardController(QObject* parent = nullptr);
    ~BoardController() override;

    void classBegin() override {}
    void componentComplete() override;

    ProjectSession* session() const { return m_session; }
    void setSession(ProjectSession* session);
    double emergence() const { return m_emergence; }
    void setEmergence(double since);

    BoardCards* cards() { return &m_cards; }
    const std::shared_ptr<const CreatorBoardPicture>& picture() const { return m_picture; }
    QPointF origin() const { return m_picture ? m_picture->layout.position({0, 0}) : QPointF(); }
    double zoom() const { return m_picture ? m_picture->layout.camera.zoom : 1; }
    QRectF selectionFrame() const { return m_status.selectionFrame; }

    bool isEmpty() const { return m_status.empty; }
    bool isWorld() const { return m_status.world; }
    bool isOpening() const { return m_status.opening; }
    bool isCrowded() const { return m_status.crowded; }
    bool isSelecting() const { return m_status.selecting; }
    int selectedCount() const { return m_status.selectedCount; }
    bool canGroup() const { return m_status.canGroup; }
    bool isBundling() const { return m_status.bundling; }
    bool isBranching() const { return m_status.branching; }
    bool isImporting() const { return m_status.importing; }
    bool isReturning() const { return m_status.returning; }
    QString stagePanel() const;
    bool isShopOpen() const { return m_status.shop.has_value(); }
    CreatorRoute shopRoute() const { return m_status.shop ? m_status.shop->route : CreatorRoute(); }
    QPointF shopCenter() const { return m_status.shop ? m_status.shop->center : QPointF(); }
    QString category() const { return m_status.category; }
    void setCategory(const QString& category);

    // The board under the cards
    Q_INVOKABLE void pan(QPointF way);
    Q_INVOKABLE void zoomAround(double factor, QPointF anchor);
    Q_INVOKABLE void frameQuestions(const QRectF& frame, bool finished);
    Q_INVOKABLE void cancelFrame();
    Q_INVOKABLE void hover(QPointF pointer);
    Q_INVOKABLE void hoverEnded();
    /// Whether a joker shop is drawn there that can be used.
    Q_INVOKABLE bool isShop(QPointF pointer) const;
    /// Acts on the route under the pointer, or closes all cards.
    Q_INVOKABLE void doubleClick(QPointF pointer);
    /// Offers what can be done with the route under the pointer.
    Q_INVOKABLE void openLineMenu(QPointF pointer);

    // Pictures for a question. An answer to `imagesWanted` names no place: they go where the author asked for them.
    Q_INVOKABLE void takeImages(const QList<QUrl>& files); ///< none when the author changed their mind
    Q_INVOKABLE bool dropImages(qint64 question, int slot, const QList<QUrl>& files);

    // Controls and keys
    Q_INVOKABLE bool add(const QuestionKind& kind); ///< false when there is no room
    Q_INVOKABLE void zoomBy(double factor);
    Q_INVOKABLE void showAll();
    Q_INVOKABLE void toggleSelection();
    Q_INVOKABLE void group();
    Q_INVOKABLE void closeShop();
    Q_INVOKABLE void escape();
    /// Shows what of a card has the keyboard, once it has its place: that may be a row which was made just now.
    Q_INVOKABLE void followKeyboard();
    /// Shows the cursor of a text in which somebody has just written, once that is laid out.
    Q_INVOKABLE void followText();
    /// Saves what is open. `returned` follows when the board can be left.
    Q_INVOKABLE void leave();

signals:
    void drawn();
    void zoomChanged();
    void changed();
    void imagesWanted(bool several);
    void returned();
    void menuOpened(const QVariantList& entries, QPointF pointer);

private:
    struct Status {
        bool empty = true;
        bool world = false;
        bool opening = false;
        bool crowded = false;
        bool selecting = false;
        int selectedCount = 0;
        QRectF selectionFrame;
        bool canGroup = false;
        bool bundling = false;
        bool branching = false;
        bool importing = false;
        bool returning = false;
        BoardState::StagePanel panel = BoardState::StagePanel::goal;
        std::optional<BoardState::ShopAnchor> shop;
        QString category;

        bool operator==(const Status&) const = default;
    };
    Status status() const;
    bool canLeave() const;

    /// Draws the board anew before the next frame.
    void refresh();
    void follow();
    void draw();
    void measureControls();
    void prepare();
    void revealFocus();
    void revealCursor();
    const QQuickItem* focusedPart() const;
    void show(const QQuickItem& item, const QRectF& part);
    void wire(CreatorCard* card);
    void chooseImages(qint64 question, int slot);
    void openMenu(const BoardMenu& menu, QPointF pointer);
    template <class Sender, class Signal, class Action>
    void when(Sender* sender, Signal signal, Action action);
    QCoro::Task<> prepareExit();

    QPointer<ProjectSession> m_session; ///< lives as long as the board; a view that fades out may outlive it
    QQuickItem* m_view = nullptr;
    bool m_fromDashboard = false;
    double m_emergence = std::numeric_limits<double>::quiet_NaN();
    QQuickItem* m_controls = nullptr;

    std::unique_ptr<Board> m_board; ///< from componentComplete on, as all that follows
    std::unique_ptr<BoardFrames> m_frames;
    std::unique_ptr<CreatorImageImport> m_images;
    std::unique_ptr<BoardKeyboard> m_keyboard;
    FrameClock* m_clock = nullptr;
    QList<CreatorSurfacingControl*> m_surfaces; ///< those of the controls
    QTimer m_due;                               ///< something ends by itself

    QTimer m_pause;         ///< since a question was written
    qint64 m_revision = -1; ///< of the board that was drawn

    BoardCards m_cards;
    bool m_preparing = false; ///< cards that may come into view
    std::shared_ptr<const CreatorBoardPicture> m_picture;
    Status m_status;
    double m_drawn = 0; ///< when, the last time
};
