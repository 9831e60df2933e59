import QtQuick
import VelariUI

// A line of text to search by, with a button that clears it.
VelariTextField {
    id: control

    leftPadding: lens.x + lens.width + VelariGap.compact
    rightPadding: clear.visible ? clear.width : VelariInset.field

    VelariIcon {
        id: lens

        x: VelariInset.field
        anchors.verticalCenter: parent.verticalCenter
        symbol: "magnifyingglass"
        font: control.font
        color: control.placeholderTextColor
    }
    VelariPlainButton {
        id: clear

        objectName: "clear"
        anchors.right: parent.right
        anchors.verticalCenter: parent.verticalCenter
        visible: control.text !== ""
        text: "Suche löschen"
        symbol: "xmark.circle.fill"
        iconOnly: true
        horizontalPadding: VelariInset.label
        verticalPadding: VelariInset.small
        focusPolicy: Qt.NoFocus // by keys one deletes the text itself, and Tab goes on to what was found
        ink: control.placeholderTextColor
        onClicked: {
            control.clear()
            control.forceActiveFocus()
        }
    }
}
