#include "app/views/StudioTrialRun.h"

#include "chemistry/ChemistryBridge.h"
#include "platform/Crypto.h"
#include "platform/Places.h"
#include "questions/media/Libav.h"
#include "questions/visual/bridge/PictureBridge.h"

#include <QDirIterator>
#include <QProcess>
#include <QQmlComponent>

namespace {

/// Views bring in modules of Qt that each are a package of its own.
bool findsViews(QQmlEngine& engine)
{
    QDirIterator views(QStringLiteral(":/Tavvel"), {QStringLiteral("*.qml")});
    while (views.hasNext()) {
        const QQmlComponent view(&engine, QUrl(QStringLiteral("qrc") + views.next()));
        if (view.isError()) {
            qCritical("%s", qUtf8Printable(view.errorString()));
            return false;
        }
    }
    return true;
}

/// It serves until nobody can ask it any more, and that is at once.
bool findsCompanion()
{
    QProcess companion;
    companion.setWorkingDirectory(places::runtime().value_or(QString()));
    companion.start(places::companion(), {});
    companion.closeWriteChannel();
    return companion.waitForFinished() && companion.exitStatus() == QProcess::NormalExit && companion.exitCode() == 0;
}

} // namespace

bool findsAllItNeeds(QQmlEngine& engine)
{
    functionOfCrypto("EVP_sha256");
    functionOfLibav("av_frame_alloc");
    pictureBridge();
    return ChemistryBridge::prepare() && findsViews(engine) && findsCompanion();
}
