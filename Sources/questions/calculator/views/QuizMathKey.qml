import QtQuick
import VelariUI

// A key of a pocket calculator.
VelariPlainButton {
    id: root

    required property string key

    readonly property bool equals: key === "="
    readonly property bool clears: key === "C" || key === "⌫"

    text: key === "C" ? "Alles löschen" : key === "⌫" ? "Letzte Eingabe löschen" : key
    font: VelariQuestionType.heading
    ink: equals ? VelariTheme.base : clears ? VelariTheme.danger : "+−×÷()".includes(key) ? VelariTheme.action : VelariTheme.text
    radius: VelariRadius.choice
    transform: VelariQuestionPress {
        target: root
        pressed: root.down
    }

    contentItem: VelariLabel {
        text: root.key
        symbol: root.key === "⌫" ? "delete.left" : ""
        iconOnly: symbol !== ""
        color: root.ink
        font: root.font
        alignment: Qt.AlignHCenter
    }
    background: Item {
        implicitHeight: VelariSize.fieldHeight

        VelariPlate { // its edge below, into which a press sinks
            y: 3
            width: parent.width
            height: parent.height
            visible: !root.down
            radius: root.radius
            color: VelariTheme.base
        }
        VelariPlate {
            anchors.fill: parent
            radius: root.radius
            color: VelariTheme.smoke

            VelariPlate {
                anchors.fill: parent
                radius: root.radius
                color: root.equals ? VelariTheme.action : Qt.alpha(root.ink, root.hovered ? 0.26 : 0.18)
                line: Qt.alpha(VelariTheme.text, 0.18)
            }
        }
    }
}
