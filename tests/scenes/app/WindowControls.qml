import QtQuick
import Tavvel
import VelariUI

// The buttons of the window in its upper left corner, with what it has behind them.
Rectangle {
    color: VelariTheme.base

    Rectangle {
        width: parent.width / 2
        height: parent.height
        color: VelariTheme.petrol
    }
    StudioWindowControls {
        x: 10
        y: 8
    }
    StudioWindowControls {
        x: parent.width - 90
        y: 8
    }
}
