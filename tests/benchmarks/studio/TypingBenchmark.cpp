#include "benchmarks/studio/KeyTimes.h"
#include "platform/Surroundings.h"
#include "questions/CreatorQuestionModule.h"
#include "samples/Samples.h"
#include "support/Places.h"
#include "VelariUI/Typography/Typography.h"

#include <QDir>
#include <QDirIterator>
#include <QQmlComponent>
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

/// Types into every field of scenes in tests/scenes. With TAVVEL_FIELDS set it lists them all, with TAVVEL_SCENE only
/// scenes with that in their names, such as "Editor.qml Ranking".
class Typist
{
public:
    /// With a `paragraph` only into fields for long texts, in the midst of it.
    explicit Typist(benchmark::State& state, const QString& paragraph = {}) : m_state(state), m_paragraph(paragraph)
    {
        Screen::turnOn();
    }
    ~Typist()
    {
        m_state.counters["fields"] = m_count;
        m_state.counters["slowest_median_ms"] = m_slowestMedian;
        m_state.counters["slowest_p95_ms"] = m_slowest;
    }

    void typeIntoScene(const QString& scene, const QVariantMap& properties = {})
    {
        const QString name = scene + QStringLiteral(" ") + properties.value(QStringLiteral("kind")).toString();
        if (!name.contains(qEnvironmentVariable("TAVVEL_SCENE")))
            return;
        Surroundings surroundings;
        QQmlEngine engine;
        installSamples(engine, surroundings);
        QQuickView view(&engine, nullptr);
        view.setResizeMode(QQuickView::SizeRootObjectToView);
        view.resize(1440, 900);
        view.setInitialProperties(properties);
        view.setSource(QUrl::fromLocalFile(scenes.filePath(scene)));
        view.show();
        typeInto(view, name);
    }
    void typeIntoEveryScene()
    {
        for (QDirIterator files(scenes.path(), {"*.qml"}, QDir::Files, QDirIterator::Subdirectories); files.hasNext();)
            typeIntoScene(scenes.relativeFilePath(files.next()));
    }
    /// Types into a field of Qt's own that stands alone in its window, as wide as an editor of questions.
    void typeIntoBareField()
    {
        QQuickView view;
        QQmlComponent component(view.engine());
        component.setData("import QtQuick\n"
                          "Item { property alias font: edit.font\n"
                          "TextEdit { id: edit; width: 530; wrapMode: TextEdit.Wrap } }",
                          {});
        QObject* root = component.create();
        root->setProperty("font", VelariTypography::body());
        view.setContent({}, &component, root);
        view.resize(1440, 900);
        view.show();
        typeInto(view, QStringLiteral("bare"));
        delete root;
    }

private:
    void typeInto(QQuickView& view, const QString& scene)
    {
        rest(view);
        QList<QPointer<QQuickItem>> fields;
        for (QQuickItem* field : fieldsIn(*view.contentItem()))
            fields.append(field);
        for (const auto& field : fields) {
            if (!field)
                continue;
            field->forceActiveFocus(Qt::MouseFocusReason);
            if (!field->hasActiveFocus() || !begin(*field))
                continue;
            rest(view);
            KeyTimes times(view);
            for (int i = 0; i < 60; ++i)
                times.typeNext();
            note(times,
                 scene + QStringLiteral(", ") + (field ? field->property("placeholderText").toString() : QString()));
        }
    }
    static void rest(QQuickView& view)
    {
        for (int i = 0; i < 60; ++i)
            Screen::show(view);
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); // which only a running event loop does
    }
    /// Writes what the field has before the first key.
    bool begin(QQuickItem& field) const
    {
        if (m_paragraph.isEmpty())
            return true;
        if (!field.inherits("QQuickTextEdit"))
            return false;
        field.setProperty("text", m_paragraph);
        field.setProperty("cursorPosition", m_paragraph.size() / 2);
        return field.property("length").toInt() == m_paragraph.size();
    }
    void note(const KeyTimes& times, const QString& field)
    {
        ++m_count;
        if (qEnvironmentVariableIsSet("TAVVEL_FIELDS"))
            std::printf("%6.2f %6.2f  %s\n", times.within(50), times.within(95), qPrintable(field));
        m_slowestMedian = std::max(m_slowestMedian, times.within(50));
        if (times.within(95) <= m_slowest)
            return;
        m_slowest = times.within(95);
        m_state.SetLabel(field.toStdString());
    }

    benchmark::State& m_state;
    const QString m_paragraph;
    double m_slowest = 0;
    double m_slowestMedian = 0;
    int m_count = 0;
};

void typeIntoEveryField(benchmark::State& state)
{
    Typist typist(state);
    for (auto _ : state)
        typist.typeIntoEveryScene();
}
BENCHMARK(typeIntoEveryField)->Iterations(1)->Unit(benchmark::kSecond);

/// The same where much has come together over the years.
void typeBesideMuch(benchmark::State& state)
{
    Typist typist(state);
    for (auto _ : state)
        typist.typeIntoScene(QStringLiteral("widgets/Tools.qml"), {{QStringLiteral("more"), 1000}});
}
BENCHMARK(typeBesideMuch)->Iterations(1)->Unit(benchmark::kSecond);

/// A single paragraph of so many letters.
QString paragraph(qsizetype letters)
{
    const auto sentence = QStringLiteral("Was in dieser Stunde wichtig war, steht auf der Seite. ");
    return sentence.repeated(letters / sentence.size() + 1).left(letters);
}

/// In the midst of a paragraph, where people write long ones. Qt lays it out anew at each key: the bare field tells
/// what that takes.
void typeIntoParagraph(benchmark::State& state, const char* scene)
{
    Typist typist(state, paragraph(state.range(0)));
    for (auto _ : state)
        scene ? typist.typeIntoScene(QString::fromUtf8(scene)) : typist.typeIntoBareField();
}
#define TYPE_INTO_PARAGRAPH(...)                                                                                       \
    BENCHMARK_CAPTURE(typeIntoParagraph, __VA_ARGS__)->Arg(1000)->Arg(5000)->Iterations(1)->Unit(benchmark::kSecond)
TYPE_INTO_PARAGRAPH(bare, nullptr);
TYPE_INTO_PARAGRAPH(notes, "notebook/Notebook.qml");
TYPE_INTO_PARAGRAPH(question, "questions/Editor.qml");
TYPE_INTO_PARAGRAPH(task, "learning/Task.qml");

/// The same with so many emojis among a thousand letters.
void typeBesideEmojis(benchmark::State& state, const char* scene)
{
    const QStringList emojis{"🎓", "🇩🇪", "🌍", "👩🏽‍🏫", "🚀"};
    QString text = paragraph(1000);
    for (int i = 0; i < state.range(0); ++i)
        text.insert(10 * i, emojis[i % emojis.size()]);
    Typist typist(state, text);
    for (auto _ : state)
        typist.typeIntoScene(QString::fromUtf8(scene));
}
#define TYPE_BESIDE_EMOJIS(...)                                                                                        \
    BENCHMARK_CAPTURE(typeBesideEmojis, __VA_ARGS__)->Arg(0)->Arg(20)->Arg(100)->Iterations(1)->Unit(benchmark::kSecond)
TYPE_BESIDE_EMOJIS(notes, "notebook/Notebook.qml");
TYPE_BESIDE_EMOJIS(question, "questions/Editor.qml");
TYPE_BESIDE_EMOJIS(task, "learning/Task.qml");

/// In every scene and in the editor of every kind of question. Several show a second time what is written. This takes
/// minutes.
void typeIntoEveryParagraph(benchmark::State& state)
{
    Typist typist(state, paragraph(state.range(0)));
    for (auto _ : state) {
        typist.typeIntoEveryScene();
        for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases())
            typist.typeIntoScene(QStringLiteral("questions/Editor.qml"),
                                 {{QStringLiteral("kind"), kind.title()}, {QStringLiteral("written"), true}});
    }
}
BENCHMARK(typeIntoEveryParagraph)->Arg(5000)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
