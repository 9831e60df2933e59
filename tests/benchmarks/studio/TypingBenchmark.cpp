#include "benchmarks/studio/KeyTimes.h"
#include "platform/Surroundings.h"
#include "samples/Samples.h"
#include "support/Places.h"

#include <QDir>
#include <QDirIterator>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickView>

#include <cstdio>

// What a key costs wherever somebody can type: it may take the window 4 ms.

namespace {

QList<QQuickItem*> fieldsIn(const QQuickItem& parent)
{
    QList<QQuickItem*> fields;
    for (QQuickItem* child : parent.childItems()) {
        if (!child->isVisible() || !child->isEnabled())
            continue;
        if ((child->inherits("QQuickTextEdit") || child->inherits("QQuickTextInput"))
            && !child->property("readOnly").toBool())
            fields.append(child);
        fields += fieldsIn(*child);
    }
    return fields;
}

/// Types into every field of every scene in tests/scenes. With TAVVEL_FIELDS set it lists them all.
void typeIntoEveryField(benchmark::State& state)
{
    Screen::turnOn();
    const QDir scenes(QString::fromUtf8(places::sources) + QStringLiteral("/tests/scenes"));
    double slowest = 0;
    int count = 0;
    for (auto _ : state)
        for (QDirIterator files(scenes.path(), {"*.qml"}, QDir::Files, QDirIterator::Subdirectories);
             files.hasNext();) {
            const QString scene = scenes.relativeFilePath(files.next());
            Surroundings surroundings;
            QQmlEngine engine;
            installSamples(engine, surroundings);
            QQuickView view(&engine, nullptr);
            view.setResizeMode(QQuickView::SizeRootObjectToView);
            view.resize(1440, 900);
            view.setSource(QUrl::fromLocalFile(files.filePath()));
            view.show();
            for (int i = 0; i < 60; ++i)
                Screen::show(view);
            QList<QPointer<QQuickItem>> fields;
            for (QQuickItem* field : fieldsIn(*view.contentItem()))
                fields.append(field);
            for (const auto& field : fields) {
                if (!field)
                    continue;
                field->forceActiveFocus(Qt::MouseFocusReason);
                if (!field->hasActiveFocus())
                    continue;
                KeyTimes times(view);
                for (int i = 0; i < 60; ++i)
                    times.typeNext();
                ++count;
                const QString name = scene + QStringLiteral(", ") + (field ? field->objectName() : QString());
                if (qEnvironmentVariableIsSet("TAVVEL_FIELDS"))
                    std::printf("%6.2f %6.2f  %s\n", times.within(50), times.within(95), qPrintable(name));
                if (times.within(95) > slowest) {
                    slowest = times.within(95);
                    state.SetLabel(name.toStdString());
                }
            }
        }
    state.counters["fields"] = count;
    state.counters["slowest_p95_ms"] = slowest;
}
BENCHMARK(typeIntoEveryField)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
