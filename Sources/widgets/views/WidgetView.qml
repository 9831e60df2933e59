import QtQuick
import Tavvel
import VelariUI

// What a widget shows on its card, one thing below the other. WidgetViews.cpp says which view each widget has. The card
// gives it its width, scrolls it where it is higher than the card, and disables it while the board is arranged.
Column {
    required property DashboardActions actions // for what the widget does with projects
    required property string widget // its id in the catalogue
    required property string scope // of the board that it stands on, such as "personal.own": each keeps what is its own
    property Flickable page // that scrolls it

    readonly property DashboardState dashboard: actions.dashboard // whose preferences keep it

    spacing: VelariGap.group
}
