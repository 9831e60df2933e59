import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// Begins and ends the picking of single questions, and gathers those that were picked into a stage.
T.Control {
    id: control

    property bool selecting: false // questions can be picked
    property int count: 0 // so many are picked
    property bool canGroup: false
    property bool bundling: false // questions are gathering, which picking would disturb
    property bool compact: false // there is little room
    property bool world: false // stages are checkpoints

    signal toggled() // picking is to begin or to end
    signal grouped() // what is picked is to become a stage

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    horizontalPadding: VelariInset.badge

    background: VelariPopupSurface {
        radius: Infinity
    }
    contentItem: Row {
        spacing: VelariGap.regular

        VelariPlainButton {
            objectName: "select"
            implicitHeight: VelariSize.selectionHeight
            horizontalPadding: VelariInset.panel
            text: control.selecting ? "Auswahl beenden" : "Fragen auswählen"
            symbol: control.selecting ? "xmark" : "rectangle.dashed"
            iconOnly: control.compact && !control.selecting
            help: control.selecting ? text : "Rahmen um Fragen ziehen oder Fragen einzeln anklicken"
            ink: control.selecting ? VelariTheme.action : VelariTheme.text
            font: VelariTypography.action
            radius: height / 2
            enabled: !control.bundling
            opacity: enabled ? 1 : 0.45
            onClicked: control.toggled()
        }
        VelariDivider {
            anchors.verticalCenter: parent.verticalCenter
            visible: control.selecting
            height: VelariSize.selectionDivider
            vertical: true
        }
        Text {
            anchors.verticalCenter: parent.verticalCenter
            visible: control.selecting
            text: control.count
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.digits(VelariTypography.body)

            Accessible.role: Accessible.StaticText
            Accessible.name: control.count + " Fragen ausgewählt"
        }
        VelariPlainButton {
            objectName: "group"
            visible: control.selecting
            implicitHeight: VelariSize.selectionHeight
            horizontalPadding: VelariInset.action
            text: control.world ? "Zu Checkpoint bündeln" : "Zu Etage bündeln"
            symbol: control.world ? "mappin.and.ellipse" : "square.stack.3d.up"
            help: "Mindestens zwei Fragen auswählen"
            ink: VelariTheme.action
            font: VelariTypography.action
            radius: height / 2
            enabled: control.canGroup
            opacity: enabled ? 1 : 0.45
            onClicked: control.grouped()
        }
    }
}
