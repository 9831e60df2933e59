#pragma once

#include "questions/visual/QuizFilter.h"

#include <QCoroTask>

#include <QObject>
#include <QtQml/qqml.h>

#include <stop_token>

struct QuizFilterType {
    Q_GADGET
    QML_FOREIGN(QuizFilter)
    QML_VALUE_TYPE(quizFilter)
};

/// A picture as it comes through a filter. While a new one is made, the last one of the same picture stays.
class QuizRendering : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QImage image READ image WRITE setImage NOTIFY imageChanged)
    Q_PROPERTY(QSize size READ size NOTIFY imageChanged) ///< of the image
    Q_PROPERTY(QuizFilter filter READ filter WRITE setFilter NOTIFY changed)
    Q_PROPERTY(QSizeF room READ room WRITE setRoom NOTIFY changed) ///< pixels of the screen that it fills
    Q_PROPERTY(QImage picture READ picture NOTIFY changed)         ///< to be shown; null until there is one
    Q_PROPERTY(bool waiting READ waiting NOTIFY changed)           ///< the first one is being made

public:
    using QObject::QObject;
    ~QuizRendering() override { m_stop.request_stop(); }

    const QImage& image() const { return m_wanted.image; }
    void setImage(const QImage& image);
    QSize size() const { return m_wanted.image.size(); }
    const QuizFilter& filter() const { return m_wanted.filter; }
    void setFilter(const QuizFilter& filter);
    QSizeF room() const { return m_wanted.room; }
    void setRoom(QSizeF room);

    const QImage& picture() const;
    bool waiting() const { return !m_wanted.image.isNull() && picture().isNull(); }

signals:
    void imageChanged();
    void changed();

private:
    struct Request {
        QImage image;
        QuizFilter filter;
        QSize room;

        bool operator==(const Request& other) const
        {
            return image.cacheKey() == other.image.cacheKey() && filter == other.filter && room == other.room;
        }
    };

    void update();
    QCoro::Task<> render();

    Request m_wanted;
    Request m_made; ///< what `m_picture` was made for
    QImage m_picture;
    std::stop_source m_stop; ///< of what is being made of the present image
    bool m_rendering = false;
};
