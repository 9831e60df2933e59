#include "dashboard/views/DashboardImage.h"

#include <QSGNode>

namespace {

/// Holds what is seen only while all around it is nearly there: so late that what flashes up is less than one sees.
class ComesLast : public QSGOpacityNode
{
public:
    void preprocess() override
    {
        double around = 1;
        // What is drawn into a picture first fades as that.
        for (const QSGNode* above = parent(); above && above->type() != RootNodeType; above = above->parent())
            if (above->type() == OpacityNodeType)
                around *= static_cast<const QSGOpacityNode*>(above)->opacity();
        setOpacity(std::max(1 - 16 * (1 - around), least));
    }

private:
    static constexpr double least = 0.002; ///< nobody sees it, but with less Qt would ask no more
};

} // namespace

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

QSGNode* DashboardImage::updatePaintNode(QSGNode* old, UpdatePaintNodeData* data)
{
    auto* const holder = old ? static_cast<ComesLast*>(old) : new ComesLast;
    holder->setFlag(QSGNode::UsePreprocess, m_covered);
    if (!m_covered)
        holder->setOpacity(1);
    QSGNode* const before = holder->firstChild();
    QSGNode* const picture = QuestionPicture::updatePaintNode(before, data);
    if (picture && picture != before)
        holder->appendChildNode(picture);
    return holder;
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
