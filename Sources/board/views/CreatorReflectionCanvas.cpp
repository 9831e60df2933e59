/*
 * Shows light that travels along threads and rims, with look() as the centre of it all. Timers,
 * new pictures, changes in the surroundings and moves of the window all lead there. It lets the
 * reflections follow the picture or stops them, stores the moment they give, asks for a paint and
 * sets the timer for its next visit. The paint only reads the stored moment and makes one piece
 * for the threads and one for the rims.
 */
#include "board/views/CreatorReflectionCanvas.h"

#include "board/cards/CreatorMotion.h"
#include "board/views/ThreadMesh.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Ink/InkLayer.h"
#include "VelariUI/Motion/Motion.h"
#include "VelariUI/SurroundingsType.h"

#include <QQmlEngine>
#include <QQuickWindow>

using namespace std::chrono_literals;

namespace {

/// The light on all rims or on all threads at one moment.
struct Light {
    // Borrowed, so it has to outlive the drawing.
    const CreatorConnectionTravel* travel;
    double time, zoom;
    bool onRims;
    std::vector<CreatorContactFloor> cards; ///< that hide it

    bool operator==(const Light&) const { return false; } // it moves
};

/// A glow that thins out behind the light.
void paintLeg(InkMesh& mesh, const CreatorConnectionTravel::Leg& leg, const Light& light)
{
    constexpr double tail = CreatorConnectionTravel::tail;
    constexpr int steps = 36;
    // Only the stretch between the end of the tail and the light is drawn. If the tail were 2 long
    // and the light at 5, a leg from 4 to 9 would glow from 4 to 5, and one that ends at 3 not at
    // all.
    const double behind = light.time - tail, from = std::max(behind, leg.start), to = std::min(leg.end, light.time);
    if (from >= to)
        return;
    const double rising = CreatorMotion::ease(light.time / VelariMotion::lightRise.duration);
    // On a light board, text would run around the cards as a black bar.
    const QColor bright = VelariTheme::appearance().light() ? VelariTheme::accent() : VelariTheme::text();
    std::vector<InkMesh::Point> glow, core;
    for (int i = 0; i <= steps; ++i) {
        const double time = from + (to - from) * i / steps, near = (time - behind) / tail; // 1 at the light itself
        const QPointF place = leg.point(time, light.zoom);
        glow.push_back(
            {place, 2.5 / light.zoom, shade(VelariTheme::accent(), 0.23 * rising * CreatorMotion::ease(2 * near))});
        // Widths are divided by the zoom to look the same at any zoom. The core goes from 0 at the
        // tail's end to 1 - 0.78^6, about 0.77, at the light.
        core.push_back({place, 1.05 / light.zoom, shade(bright, rising * (1 - std::pow(0.78, 6 * near)))});
    }
    mesh.stroke(glow);
    mesh.stroke(core);
}

InkMesh lightMesh(const Light& light)
{
    // The first leg gives the mesh its origin, so a travel needs at least one. Cards cut out the
    // light on threads but not the one on their own rims.
    InkMesh mesh(light.travel->legs().front().bounds().center(), light.onRims ? nullptr : clearOf(light.cards));
    for (const auto& leg : light.travel->legs())
        if (leg.onRim() == light.onRims)
            paintLeg(mesh, leg, light);
    return mesh;
}

} // namespace

CreatorReflectionCanvas::CreatorReflectionCanvas(QQuickItem* parent) : BoardCanvas(parent)
{
    // Fires once only, because each look() decides anew when the next one is due.
    m_again.setSingleShot(true);
    m_again.setTimerType(Qt::PreciseTimer);
    m_moving.setSingleShot(true);
    // Every move of the window starts this wait again, so light may return 220 ms after the last
    // one, when the timeout calls look().
    m_moving.setInterval(220ms);
    for (QTimer* timer : {&m_again, &m_moving})
        connect(timer, &QTimer::timeout, this, &CreatorReflectionCanvas::look);
    connect(this, &BoardCanvas::pictureChanged, this, &CreatorReflectionCanvas::look);
}

void CreatorReflectionCanvas::componentComplete()
{
    BoardCanvas::componentComplete();
    m_surroundings = SurroundingsType::create(qmlEngine(this), nullptr);
    // Until this exists look() returns at once, so pictures that come earlier do no harm; the call
    // at the end catches up on them.
    m_reflections.emplace([this] { return m_surroundings->random(); });
    connect(m_surroundings, &Surroundings::reducedMotionChanged, this, &CreatorReflectionCanvas::look);
    connect(m_surroundings, &Surroundings::windowActiveChanged, this, &CreatorReflectionCanvas::look);
    look();
}

void CreatorReflectionCanvas::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemSceneChange && data.window) {
        const auto moved = [this] {
            // Started first, so that look() already finds the window moving and stops the light.
            m_moving.start();
            look();
        };
        connect(data.window, &QWindow::xChanged, this, moved);
        connect(data.window, &QWindow::yChanged, this, moved);
    }
    BoardCanvas::itemChange(change, data);
}

void CreatorReflectionCanvas::look()
{
    if (!m_reflections || !picture())
        return;
    const double now = m_surroundings->uptime();
    if (m_surroundings->reducedMotion() || !m_surroundings->windowActive() || m_moving.isActive())
        m_reflections->stop();
    else
        m_reflections->follow(*picture(), now);

    // Read before the moment is replaced: when the light has just gone out, one more paint is
    // needed to remove it.
    const bool shone = m_moment.travel;
    m_moment = m_reflections->at(now);
    if (shone || m_moment.travel)
        update();
    if (m_moment.travel)
        m_again.start(22ms);
    else if (m_moment.dark)
        m_again.start(std::chrono::milliseconds(std::lround(*m_moment.dark * 1000) + 1));
    else
        m_again.stop();
}

QSGNode* CreatorReflectionCanvas::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (!m_moment.travel) {
        // Qt leaves the old node to the item when null is returned, so it is deleted here.
        delete old;
        return nullptr;
    }
    using Layer = InkLayer<bool, Light>;
    auto* layer = old ? static_cast<Layer*>(old) : new Layer(this);
    std::map<bool, Light> lights;
    for (const bool onRims : {false, true})
        lights.emplace(onRims, Light{m_moment.travel, m_moment.time, picture()->layout.camera.zoom, onRims,
                                     picture()->contact.cards()});
    layer->show(inkView(*picture()), std::move(lights), lightMesh);
    return layer;
}
