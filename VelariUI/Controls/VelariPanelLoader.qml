import QtQuick

// A panel beside the control in which this stands, made when it is first opened, because most never are:
//     VelariActionStyle { id: button; onClicked: panel.open(); VelariPanelLoader { id: panel; VelariPopover { … } } }
// One that takes much is made from its file, which nobody has to read before: `Component.onCompleted: setSource(…)`.
Loader {
    id: control

    default property alias panel: control.sourceComponent
    property bool wanted: false // for panels that are shown by what they tell, not by `open`

    readonly property bool shown: item !== null && item.visible

    function open(): void {
        active = true
        item.open()
    }

    anchors.fill: parent
    active: false
    onWantedChanged: active = active || wanted
}
