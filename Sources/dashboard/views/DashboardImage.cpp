#include "dashboard/views/DashboardImage.h"

DashboardImage::DashboardImage(QQuickItem* parent) : QuestionPicture(parent)
{
    setCovers(true);
    setKeepsTop(true);
    setReader([this] {
        ++m_readings;
        read(true);
    });
    connect(this, &DashboardImage::sourceChanged, this, &DashboardImage::load);
}

void DashboardImage::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard)
        connect(dashboard, &DashboardState::imageRevisionChanged, this, &DashboardImage::load);
    emit sourceChanged();
}

void DashboardImage::componentComplete()
{
    QuestionPicture::componentComplete();
    load();
}

void DashboardImage::load() { read(false); }

void DashboardImage::read(bool again)
{
    if (!isComponentComplete() || !m_dashboard)
        return;
    const auto work = [this, again, store = m_dashboard->workspace().store, url = m_url, fallback = m_fallback,
                       pixels = m_pixels](std::stop_token stopped) -> QCoro::Task<> {
        const auto reading = store->thumbnail(url, fallback, pixels, stopped);
        const QImage picture = co_await reading;
        if (stopped.stop_requested() || (again && picture.isNull())) // its file may be gone, and it is still seen
            co_return;
        if (!again && !this->picture().isNull())
            emit givingWay();
        setPicture(picture);
    };
    m_loading.start({m_url, m_fallback, m_pixels, m_dashboard->imageRevision(), m_readings}, work);
}
