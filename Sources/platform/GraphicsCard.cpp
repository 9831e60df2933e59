#include "platform/GraphicsCard.h"

#include <QDir>
#include <QFileInfo>
#include <QGuiApplication>

#include <memory>
#include <xcb/xcb.h>

namespace {

/// Whether programs can use the card through this X server. That of a remote desktop draws everything itself.
bool lendsCard(xcb_connection_t* display)
{
    for (const QByteArray name : {"DRI3", "DRI2", "NV-GLX"}) {
        const auto question = xcb_query_extension(display, quint16(name.size()), name.constData());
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
        const QString driver = QFileInfo(cards.filePath(card + QStringLiteral("/device/driver"))).canonicalFilePath();
        if (device.isReadable() && device.isWritable() && !driver.isEmpty()
            && !imitations.contains(QFileInfo(driver).fileName()))
            return true;
    }
    return false;
}

bool drawsWithGraphicsCard()
{
    const auto* x11 = qGuiApp->nativeInterface<QNativeInterface::QX11Application>();
    return hasGraphicsCard() && (!x11 || lendsCard(x11->connection()));
}
