#pragma once

#include "platform/Followed.h"
#include "VelariUI/Ink/VelariInk.h"
#include "widgets/views/WidgetBoardController.h"

/// A widget in the catalogue.
struct WidgetOffer {
    Q_GADGET
    QML_VALUE_TYPE(widgetOffer)
    Q_PROPERTY(QString id MEMBER id CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(QString detail MEMBER detail CONSTANT)
    Q_PROPERTY(QString group MEMBER group CONSTANT)  ///< by name
    Q_PROPERTY(int color MEMBER color CONSTANT)      ///< of VelariTheme.inks
    Q_PROPERTY(QString size MEMBER size CONSTANT)    ///< in columns and rows
    Q_PROPERTY(bool present MEMBER present CONSTANT) ///< it is on the board already

public:
    QString id, title, symbol, detail, group, size;
    int color = 0;
    bool present = false;

    friend bool operator==(const WidgetOffer&, const WidgetOffer&) = default;
};

/// The catalogue of a board's widgets, or those among them that a person looks for. A delegate gets its `offer`.
class WidgetBrowserController : public KeyedValues<QString, WidgetOffer>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(WidgetBoardController* board READ board WRITE setBoard NOTIFY soughtChanged)
    Q_PROPERTY(QString query MEMBER m_query NOTIFY soughtChanged)
    Q_PROPERTY(QString group MEMBER m_group NOTIFY soughtChanged) ///< by name; none for all groups
    Q_PROPERTY(QStringList groups READ groups NOTIFY soughtChanged)
    Q_PROPERTY(QString topic READ topic NOTIFY soughtChanged) ///< that the user's start practises, if any

public:
    explicit WidgetBrowserController(QObject* parent = nullptr);

    WidgetBoardController* board() const { return m_board; }
    void setBoard(WidgetBoardController* board);
    QStringList groups() const;
    QString topic() const;

    Q_INVOKABLE void add(const QString& widget);
    /// A circle, of which a part is done.
    Q_INVOKABLE static QList<InkLine> ring(double size, double part, const QColor& color);

signals:
    void soughtChanged();

private:
    bool finds(const WidgetSpec& spec) const;
    void follow();

    Followed<WidgetBoardController> m_board;
    QString m_query, m_group;
};
