/*
 * Decides whether drawing reaches a real graphics card. `drawsWithGraphicsCard` first looks for a
 * usable render node, then asks the X server, if there is one, for an extension that lends the
 * card. Last it reads the renderer's name from a trial OpenGL context, unless Vulkan is chosen.
 */
#include "platform/GraphicsCard.h"

#include "platform/X11Display.h"

#include <QDir>
#include <QFileInfo>
#include <QOffscreenSurface>
#include <QOpenGLContext>
#include <QOpenGLFunctions>

#include <algorithm>
#include <array>
#include <memory>

namespace {

/// Whether programs can use the card through this X server. That of a remote desktop draws everything itself.
bool lendsCard(xcb_connection_t* display)
{
    for (const QByteArray name : {"DRI3", "DRI2", "NV-GLX"}) {
        const auto question = xcb_query_extension(display, quint16(name.size()), name.constData());
        // The reply is allocated with malloc and belongs to the caller; it is null when the
        // request fails.
        const std::unique_ptr<xcb_query_extension_reply_t, decltype(&std::free)> answer(
            xcb_query_extension_reply(display, question, nullptr), std::free);
        if (answer && answer->present)
            return true;
    }
    return false;
}

} // namespace

bool hasGraphicsCard(const QString& root)
{
    // Those of virtual machines, which mostly draw with the processor too.
    const QStringList imitations{QStringLiteral("vgem"), QStringLiteral("vkms"), QStringLiteral("virtio_gpu"),
                                 QStringLiteral("vmwgfx")};
    const QDir cards(root + QStringLiteral("sys/class/drm"));
    for (const QString& card : cards.entryList({QStringLiteral("renderD*")}, QDir::Dirs | QDir::System)) {
        const QFileInfo device(root + QStringLiteral("dev/dri/") + card);
        // The link resolves to a folder named after the kernel driver: one ending in
        // `drivers/i915` gives `i915`. A missing link gives an empty path, and the card doesn't
        // count.
        const QString driver = QFileInfo(cards.filePath(card + QStringLiteral("/device/driver"))).canonicalFilePath();
        if (device.isReadable() && device.isWritable() && !driver.isEmpty()
            && !imitations.contains(QFileInfo(driver).fileName()))
            return true;
    }
    return false;
}

bool openGLReachesCard()
{
    QOffscreenSurface surface;
    surface.create();
    QOpenGLContext context;
    if (!context.create() || !context.makeCurrent(&surface))
        return false;
    // glGetString may give null, which makes an empty name and so counts as no card. The name is
    // copied while the context is still current.
    const QByteArray name(reinterpret_cast<const char*>(context.functions()->glGetString(GL_RENDERER)));
    context.doneCurrent();
    constexpr std::array imitations{"llvmpipe", "softpipe", "swrast", "Software Rasterizer"};
    return !name.isEmpty()
           && std::ranges::none_of(imitations, [&](const char* imitation) { return name.contains(imitation); });
}

bool drawsWithGraphicsCard()
{
    xcb_connection_t* display = x11Display();
    if (!hasGraphicsCard() || (display && !lendsCard(display)))
        return false;
    return qgetenv("QSG_RHI_BACKEND") == "vulkan" || openGLReachesCard(); // Qt takes OpenGL unless that tells otherwise
}
