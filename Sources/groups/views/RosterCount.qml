import QtQuick
import VelariUI

// How many of how many are done, in few words: "3 / 12".
VelariText {
    property int completed
    property int total
    property bool countsOpen: false // tells how many are left instead: "9 offen"

    readonly property bool finished: countsOpen && completed === total
    readonly property string spoken: countsOpen ? text : completed + " von " + total + " erledigt"

    text: finished ? "Erledigt" : countsOpen ? (total - completed) + " offen" : completed + " / " + total
    color: finished ? VelariTheme.success : VelariTheme.text
    font: VelariTypography.metric

    Accessible.name: spoken
}
