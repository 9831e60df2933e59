/*
 * Drags one tile over a home page whose board holds the tile of each catalog entry, and measures
 * the frames of that drag. FullHome builds the stores and gives the page pointers to them;
 * dragWidget clicks through settings to arranging, presses the tile and leaves the moves to
 * measure.
 */
#include "app/views/StudioAppearance.h"
#include "benchmarks/studio/Desk.h"
#include "dashboard/LocalAccounts.h"
#include "model/ProjectStore.h"
#include "widgets/WidgetGrid.h"
#include "widgets/WidgetLayoutStore.h"

#include <QTemporaryDir>

// A widget is dragged over a home page that shows all widgets there are. A picture may take 4 ms.

namespace {

/// The home page of an account whose board is full.
class FullHome
{
public:
    FullHome()
    {
        const WidgetCatalog catalog(*m_accounts.dashboard());
        QList<WidgetTile> tiles;
        for (const WidgetSpec& spec : catalog.entries())
            tiles = WidgetGrid::append(spec.tile(), tiles);
        WidgetLayoutStore(m_preferences).save(tiles, {}, catalog);
    }
    QVariantMap properties()
    {
        // The page gets plain pointers, so this object has to outlive the desk; dragWidget
        // declares it first for that reason.
        return {{QStringLiteral("accounts"), QVariant::fromValue(&m_accounts)},
                {QStringLiteral("appearance"), QVariant::fromValue(&m_appearance)},
                {QStringLiteral("dashboard"), QVariant::fromValue(m_accounts.dashboard())}};
    }

private:
    // The order of the members matters: m_preferences needs the folder's path, and m_accounts
    // needs all but the appearance.
    const QTemporaryDir m_folder;
    const std::shared_ptr<Preferences> m_preferences =
        std::make_shared<Preferences>(m_folder.filePath(QStringLiteral("preferences.json")));
    Surroundings m_surroundings;
    StudioAppearance m_appearance{m_preferences};
    LocalAccounts m_accounts{m_surroundings, m_folder.path(), m_preferences, std::make_shared<ProjectStore>()};
};

void dragWidget(benchmark::State& state)
{
    Screen::turnOn();
    FullHome home;
    Desk desk("StudioDashboard { width: 1440; height: 900 }", home.properties());
    const auto find = [&](const char* name) { return itemIn(*desk.window().contentItem(), QString::fromUtf8(name)); };
    desk.click(centerOf(*find("settings")));
    desk.rest();
    desk.click(centerOf(*find("arrange")));
    desk.rest();
    const QPointF middle = centerOf(*find("move base-1"));
    desk.press(middle);
    // The offset depends on the frame number alone, so runs are alike: frame 100 gives x 700 % 400
    // - 200 = 100 and y 500 % 300 = 200.
    measure(state, desk,
            [&](int frame) { desk.move(middle + QPointF(frame * 7 % 400 - 200, frame * 5 % 300), Qt::LeftButton); });
    desk.release(middle);
}
BENCHMARK(dragWidget)->Iterations(300)->Unit(benchmark::kMillisecond);

} // namespace
