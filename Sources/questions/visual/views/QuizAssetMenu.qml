import QtQuick
import Tavvel
import VelariUI

// Offers another picture for a place, or none.
VelariActionStyle {
    id: root

    required property QuestionController question
    required property QuizVisualController visual
    property int slot: 0

    text: "Bild " + (slot + 1) + " bearbeiten"
    help: "Bild ersetzen oder entfernen"
    symbol: "pencil"
    iconOnly: true
    ink: VelariTheme.text
    onClicked: menu.open()

    background: VelariPlate {
        implicitWidth: 34
        implicitHeight: 30
        radius: 10
        color: Qt.alpha(VelariTheme.base, 0.86)
    }

    VelariMenu {
        id: menu

        parent: root

        VelariMenuItem {
            text: "Bild ersetzen"
            onTriggered: root.question.imagesWanted(root.slot)
        }
        VelariMenuItem {
            text: "Bild entfernen"
            destructive: true
            onTriggered: root.visual.removePicture(root.slot)
        }
    }
}
