#pragma once

#include "platform/Followed.h"
#include "widgets/views/WidgetBoardController.h"

/// A tile in the small drawing of an arrangement.
struct WidgetTemplateTile {
    Q_GADGET
    QML_VALUE_TYPE(widgetTemplateTile)
    Q_PROPERTY(QRectF place MEMBER place CONSTANT) ///< as parts of the drawing's width and height
    Q_PROPERTY(int color MEMBER color CONSTANT)    ///< of VelariTheme.inks

public:
    QRectF place;
    int color = 0;
};

/// An arrangement with a name, as views show it.
struct WidgetTemplateEntry {
    Q_GADGET
    QML_VALUE_TYPE(widgetTemplateEntry)
    Q_PROPERTY(QString id MEMBER id CONSTANT)
    Q_PROPERTY(QString name MEMBER name CONSTANT)
    Q_PROPERTY(QList<WidgetTemplateTile> tiles MEMBER tiles CONSTANT)

public:
    QString id, name;
    QList<WidgetTemplateTile> tiles;
};

/// The arrangements that the user of a board can choose from, and those that they keep under names of their own.
class WidgetTemplatesController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(WidgetBoardController* board READ board WRITE setBoard NOTIFY changed)
    Q_PROPERTY(QList<WidgetTemplateEntry> provided READ provided NOTIFY changed)
    Q_PROPERTY(QList<WidgetTemplateEntry> own READ own NOTIFY changed)
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed) ///< under which to keep the board as it is now
    Q_PROPERTY(bool taken READ taken NOTIFY changed)      ///< another arrangement has that name
    Q_PROPERTY(bool canKeep READ canKeep NOTIFY changed)

public:
    using QObject::QObject;

    WidgetBoardController* board() const { return m_board; }
    void setBoard(WidgetBoardController* board);

    QList<WidgetTemplateEntry> provided() const { return entries(providedTemplates()); }
    QList<WidgetTemplateEntry> own() const { return entries(ownTemplates()); }
    bool taken() const;
    bool canKeep() const;

    Q_INVOKABLE void apply(const QString& arrangement);
    Q_INVOKABLE void keep();
    Q_INVOKABLE void remove(const QString& arrangement);

signals:
    void changed();

private:
    QList<WidgetTemplate> providedTemplates() const;
    QList<WidgetTemplate> ownTemplates() const;
    QList<WidgetTemplateEntry> entries(const QList<WidgetTemplate>& templates) const;

    Followed<WidgetBoardController> m_board;
    QString m_name;
};
