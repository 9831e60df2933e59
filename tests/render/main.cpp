/*
 * Draws one QML scene into a PNG, after setting its surroundings and playing the steps given on
 * the command line. The order carries the result: appearance and surroundings are set before the
 * scene is loaded, the first frame is awaited before any input is sent, and Situations takes the
 * picture last. The exit code is 2 for a command line that can't be followed, 1 for a scene that
 * can't be loaded or a picture that can't be written, and otherwise 0.
 */
#include "platform/Surroundings.h"
#include "render/Hand.h"
#include "render/Situations.h"
#include "samples/Samples.h"
#include "support/OffscreenViews.h"
#include "support/Places.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Typography/QuestionType.h"

#include <QCommandLineParser>
#include <QDir>
#include <QDirIterator>
#include <QElapsedTimer>
#include <QGuiApplication>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickView>
#include <QTextStream>

namespace {

QTextStream& out()
{
    static QTextStream stream(stdout);
    return stream;
}

QString scenesFolder() { return QString::fromUtf8(places::sources) + QStringLiteral("/tests/scenes"); }

QStringList sceneNames()
{
    QStringList names;
    const QDir scenes(scenesFolder());
    QDirIterator files(scenes.path(), {QStringLiteral("*.qml")}, QDir::Files, QDirIterator::Subdirectories);
    // Cuts off ".qml", which leaves the form that main takes as its first argument: a file
    // Open.qml in a folder cards is listed as cards/Open.
    while (files.hasNext())
        names += scenes.relativeFilePath(files.next()).chopped(4);
    names.sort();
    return names;
}

QSize parsedSize(const QString& text)
{
    const QStringList sides = text.split(u'x');
    // "1366x768" gives 1366 by 768. A text without exactly two parts gives an invalid size, and a
    // part that is no number counts as 0.
    return sides.size() == 2 ? QSize(sides[0].toInt(), sides[1].toInt()) : QSize();
}

/// Lets the window live for a while, so that images load and entry animations reach their end.
void live(int milliseconds)
{
    QElapsedTimer timer;
    timer.start();
    // processEvents comes back as soon as nothing is pending, so it is asked again until the time
    // is up. Merely sleeping would hold up the animations.
    while (timer.elapsed() < milliseconds)
        QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
}

} // namespace

int main(int argc, char** argv)
{
    const OffscreenViews views;
    QGuiApplication application(argc, argv);
    QCommandLineParser line;
    line.setApplicationDescription(QStringLiteral("Draws a scene of tests/scenes into a PNG."));
    line.addHelpOption();
    line.addPositionalArgument(QStringLiteral("scene"),
                               QStringLiteral("Its path below tests/scenes, without \".qml\"; none lists them."));
    line.addPositionalArgument(QStringLiteral("picture"), QStringLiteral("The PNG to write."));
    const QCommandLineOption size(QStringLiteral("size"), QStringLiteral("Width and height."), QStringLiteral("WxH"),
                                  QStringLiteral("1366x768"));
    const QCommandLineOption set(QStringLiteral("set"), QStringLiteral("Sets a property of the scene."),
                                 QStringLiteral("name=value"));
    const QCommandLineOption scale(QStringLiteral("text-scale"), QStringLiteral("Size of the desktop's text."),
                                   QStringLiteral("factor"), QStringLiteral("1"));
    const QCommandLineOption after(QStringLiteral("after"),
                                   QStringLiteral("How long the scene lives before it is drawn."), QStringLiteral("ms"),
                                   QStringLiteral("600"));
    const QCommandLineOption pointer(QStringLiteral("pointer"), QStringLiteral("Where the pointer rests."),
                                     QStringLiteral("XxY"));
    const QCommandLineOption steps(
        QStringLiteral("do"), QStringLiteral("What a person does first, for example \"press 400,300; move 600,350\"."),
        QStringLiteral("steps"));
    const QCommandLineOption still(QStringLiteral("reduced-motion"), QStringLiteral("As with reduced motion."));
    const QCommandLineOption appearance(QStringLiteral("appearance"),
                                        QStringLiteral("\"porcelain\", \"custom-1A2B3C\" and so on."),
                                        QStringLiteral("name"), QStringLiteral("jade"));
    const QCommandLineOption largeType(QStringLiteral("large-questions"),
                                       QStringLiteral("As with extra large question type."));
    const QCommandLineOption opaque(QStringLiteral("reduced-transparency"),
                                    QStringLiteral("As with reduced transparency."));
    const QCommandLineOption plain(QStringLiteral("without-graphics-card"),
                                   QStringLiteral("As the studio draws without a graphics card."));
    line.addOptions({size, set, scale, after, pointer, steps, appearance, largeType, still, opaque, plain});
    line.process(application);
    // Qt Quick reads this variable when it sets up its scene graph, so it has to be set before the
    // view exists.
    if (line.isSet(plain))
        qputenv("QT_QUICK_BACKEND", "software");

    const QStringList names = line.positionalArguments();
    if (names.size() != 2) {
        out() << sceneNames().join(u'\n') << Qt::endl;
        // Asking for the list by giving no name is a success; one name or more than two is a
        // mistake, answered with the same list.
        return names.isEmpty() ? 0 : 2;
    }

    const auto chosen = VelariAppearance::fromRawValue(line.value(appearance));
    if (!chosen) {
        out() << "no appearance has this name" << Qt::endl;
        return 2;
    }
    VelariAppearanceStore::shared().select(*chosen);
    VelariQuestionType::shared().setLarge(line.isSet(largeType));

    // Declared before the engine and the view, so it is destroyed after both of them.
    Surroundings surroundings;
    surroundings.setReducedMotion(line.isSet(still));
    surroundings.setReducedTransparency(line.isSet(opaque));
    surroundings.setTextScale(line.value(scale).toDouble());

    QQmlEngine engine;
    installSamples(engine, surroundings);
    QQuickView view(&engine, nullptr);
    QVariantMap properties;
    // Splits at the first equals sign only: title=a=b sets title to "a=b". When a name is given
    // twice, the later value stays.
    for (const QString& pair : line.values(set))
        properties.insert(pair.section(u'=', 0, 0), pair.section(u'=', 1));
    // Has to come before setSource, which creates the root object with these values.
    view.setInitialProperties(properties);
    view.setResizeMode(QQuickView::SizeRootObjectToView);
    view.resize(parsedSize(line.value(size)));
    view.setSource(QUrl::fromLocalFile(scenesFolder() + u'/' + names[0] + QStringLiteral(".qml")));
    if (view.status() != QQuickView::Ready)
        return 1; // the engine has said why
    bool painted = false;
    // Connected before show(), so that the first frame can't be missed. The loop below sleeps
    // between events until that frame has been shown.
    QObject::connect(&view, &QQuickWindow::frameSwapped, &view, [&painted] { painted = true; });
    view.show();
    view.requestActivate();
    while (!painted)
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    if (line.isSet(pointer)) {
        // Borrows the size format for a place: 200x80 is the point 200,80. The event goes straight
        // to the view, so the hand of act doesn't learn of it and still starts at 0,0.
        const QSize at = parsedSize(line.value(pointer));
        const QPointF position(at.width(), at.height());
        QMouseEvent move(QEvent::MouseMove, position, view.mapToGlobal(position), Qt::NoButton, {}, {});
        QCoreApplication::sendEvent(&view, &move);
    }
    // Comes before the steps, so they meet a scene that has had its time to load and settle.
    live(line.value(after).toInt());
    // Without the option the script is empty, and act returns true at once.
    if (!act(view, line.value(steps))) {
        out() << "there is a step that nobody knows" << Qt::endl;
        return 2;
    }
    // Stays last, as picture() takes the pointer and the focus from item to item and would disturb
    // any step after it. live serves as its way to wait.
    if (!Situations(view, live).picture().save(names[1])) {
        out() << "can't write " << names[1] << Qt::endl;
        return 1;
    }
    return 0;
}
