import QtQuick
import VelariUI

// Tells what nobody has asked about, while people go on with what they do: it never takes the keyboard. It stays as long as
// it has a text.
//     VelariNotice { text: project.failure }
VelariPopupSurface {
    id: control

    property string text
    property string symbol: "exclamationmark.triangle"
    property color ink: VelariTheme.warning // of the symbol
    property string action // what can be done about it, if something can
    property string dismissal // the answer of who has read it. Without any, clicks go to what lies below

    signal chosen() // answered with `action`
    signal dismissed()

    readonly property real natural: Math.ceil(words.implicitWidth) + 2 * row.x
                                    + (proceed.visible ? proceed.implicitWidth + row.spacing : 0)
                                    + (dismiss.visible ? dismiss.implicitWidth + row.spacing : 0)

    width: Math.min(Math.ceil(natural), parent.width)
    height: row.height + 2 * row.y
    visible: text !== ""

    MouseArea {
        anchors.fill: parent
        enabled: proceed.visible || dismiss.visible
        acceptedButtons: Qt.AllButtons
        hoverEnabled: true
        onWheel: wheel => wheel.accepted = true
    }
    VelariActionRow {
        id: row

        x: VelariInset.card
        y: VelariInset.field
        width: parent.width - 2 * x
        height: implicitHeight
        spacing: VelariGap.control

        VelariLabel {
            id: words

            width: Math.min(Math.ceil(implicitWidth), row.width)
            text: control.text
            symbol: control.symbol
            symbolColor: control.ink
            wrapMode: Text.Wrap

            VelariNews.text: text
            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
        VelariActionStyle {
            id: proceed

            visible: text !== ""
            text: control.action
            onClicked: control.chosen()
        }
        VelariActionStyle {
            id: dismiss

            visible: text !== ""
            text: control.dismissal
            ink: VelariTheme.text
            onClicked: control.dismissed()
        }
    }
}
