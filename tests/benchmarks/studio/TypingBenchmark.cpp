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

const QDir scenes(QString::fromUtf8(places::sources) + QStringLiteral("/tests/scenes"));

/// Types into every field of scenes in tests/scenes. With TAVVEL_FIELDS set it lists them all.
class Typist
{
public:
    explicit Typist(benchmark::State& state) : m_state(state) { Screen::turnOn(); }
    ~Typist()
    {
        m_state.counters["fields"] = m_count;
        m_state.counters["slowest_p95_ms"] = m_slowest;
    }

    void typeInto(const QString& scene, const QVariantMap& properties = {})
    {
        Surroundings surroundings;
        QQmlEngine engine;
        installSamples(engine, surroundings);
        QQuickView view(&engine, nullptr);
        view.setResizeMode(QQuickView::SizeRootObjectToView);
        view.resize(1440, 900);
        view.setInitialProperties(properties);
        view.setSource(QUrl::fromLocalFile(scenes.filePath(scene)));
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
            note(times, scene + QStringLiteral(", ") + (field ? field->objectName() : QString()));
        }
    }

private:
    void note(const KeyTimes& times, const QString& field)
    {
        ++m_count;
        if (qEnvironmentVariableIsSet("TAVVEL_FIELDS"))
            std::printf("%6.2f %6.2f  %s\n", times.within(50), times.within(95), qPrintable(field));
        if (times.within(95) <= m_slowest)
            return;
        m_slowest = times.within(95);
        m_state.SetLabel(field.toStdString());
    }

    benchmark::State& m_state;
    double m_slowest = 0;
    int m_count = 0;
};

void typeIntoEveryField(benchmark::State& state)
{
    Typist typist(state);
    for (auto _ : state)
        for (QDirIterator files(scenes.path(), {"*.qml"}, QDir::Files, QDirIterator::Subdirectories); files.hasNext();)
            typist.typeInto(scenes.relativeFilePath(files.next()));
}
BENCHMARK(typeIntoEveryField)->Iterations(1)->Unit(benchmark::kSecond);

/// The same where much has come together over the years.
void typeBesideMuch(benchmark::State& state)
{
    Typist typist(state);
    for (auto _ : state)
        typist.typeInto(QStringLiteral("widgets/Tools.qml"), {{QStringLiteral("more"), 1000}});
}
BENCHMARK(typeBesideMuch)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
