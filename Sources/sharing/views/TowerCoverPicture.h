#pragma once

#include "platform/Tasks.h"
#include "questions/views/QuestionPicture.h"

#include <QUrl>

/// The cover of a tower, fetched from the web service. It stays empty where none comes.
class TowerCoverPicture : public QuestionPicture
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl url MEMBER m_url NOTIFY urlChanged) ///< one that dashboardCoverURL gave

public:
    explicit TowerCoverPicture(QQuickItem* parent = nullptr);

signals:
    void urlChanged();

private:
    void load();

    QUrl m_url;
    KeyedTask<QUrl> m_loading;
};
