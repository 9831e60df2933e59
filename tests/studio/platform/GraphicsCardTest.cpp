/*
 * Checks which drivers count as a real graphics card by building a small imitation of the system's
 * folders, and that OpenGL drawing in software counts as none.
 */
#include "platform/GraphicsCard.h"

#include <QDir>
#include <QTemporaryDir>

#include <gmock/gmock.h>

namespace {

/// A system with one device that draws.
class GraphicsCardTest : public testing::Test
{
protected:
    // Gives the imitated root with a slash at its end, ready to be put before paths. The driver is
    // told by the folder that the device's link leads to.
    QString systemWith(const QString& driver)
    {
        const QDir root(m_folder.path());
        for (const char* folder : {"drivers", "sys/class/drm/renderD128/device", "dev/dri"})
            root.mkpath(QString::fromUtf8(folder));
        root.mkpath(QStringLiteral("drivers/") + driver);
        const QString link = root.filePath(QStringLiteral("sys/class/drm/renderD128/device/driver"));
        // A test may call this twice on one folder, and QFile::link doesn't replace an existing
        // link.
        QFile::remove(link);
        QFile::link(root.filePath(QStringLiteral("drivers/") + driver), link);
        QFile device(root.filePath(QStringLiteral("dev/dri/renderD128")));
        EXPECT_TRUE(device.open(QFile::WriteOnly));
        return root.path() + u'/';
    }

private:
    QTemporaryDir m_folder;
};

TEST_F(GraphicsCardTest, Card_RealOrImitated_OnlyRealOnesCount)
{
    EXPECT_TRUE(hasGraphicsCard(systemWith(QStringLiteral("i915"))));
    EXPECT_FALSE(hasGraphicsCard(systemWith(QStringLiteral("vmwgfx"))));
    EXPECT_FALSE(hasGraphicsCard(QStringLiteral("/nowhere/")));
}

TEST(GraphicsCard, OpenGLThatDrawsWithTheProcessor_ReachesNoCard)
{
    // Makes Mesa draw with the processor. It holds for the whole process, so it is taken back
    // afterwards.
    qputenv("LIBGL_ALWAYS_SOFTWARE", "1");
    EXPECT_FALSE(openGLReachesCard());
    qunsetenv("LIBGL_ALWAYS_SOFTWARE");
}

} // namespace
