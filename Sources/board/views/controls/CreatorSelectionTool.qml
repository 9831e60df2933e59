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
    property real room: Infinity // how wide it can be; texts leave where they don't fit
    property bool world: false // stages are checkpoints

    readonly property real textRoom: { // for both, beside all that stays
        const symbols = toggle.symbolWidth + group.symbolWidth + toggle.leftPadding + toggle.rightPadding + group.leftPadding + group.rightPadding
        return room - leftPadding - rightPadding - symbols - number.width - divider.width - 3 * row.spacing
    }

    component Choice: VelariPlainButton { // with a text that can leave
        readonly property VelariLabel label: contentItem as VelariLabel
        readonly property real symbolWidth: label.titleStart - label.spacing
        readonly property real textWidth: label.fullWidth - symbolWidth

        implicitHeight: VelariSize.selectionHeight
        font: VelariTypography.action
        radius: height / 2
    }

    signal toggled() // picking is to begin or to end
    signal grouped() // what is picked is to become a stage

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    horizontalPadding: VelariInset.badge

    background: VelariPopupSurface {
        radius: Infinity
    }
    contentItem: Row {
        id: row

        spacing: VelariGap.regular

        Choice {
            id: toggle

            objectName: "select"
            horizontalPadding: VelariInset.panel
            text: control.selecting ? "Auswahl beenden" : "Fragen auswählen"
            symbol: control.selecting ? "xmark" : "rectangle.dashed"
            iconOnly: control.selecting ? textWidth + group.textWidth > control.textRoom : control.compact
            help: control.selecting ? text : "Rahmen um Fragen ziehen oder Fragen einzeln anklicken"
            ink: control.selecting ? VelariTheme.action : VelariTheme.text
            enabled: !control.bundling
            opacity: enabled ? 1 : 0.45
            onClicked: control.toggled()
        }
        VelariDivider {
            id: divider

            anchors.verticalCenter: parent.verticalCenter
            visible: control.selecting
            height: VelariSize.selectionDivider
            vertical: true
        }
        VelariText {
            id: number

            anchors.verticalCenter: parent.verticalCenter
            visible: control.selecting
            text: control.count
            color: VelariTheme.text
            font: VelariTypography.digits(VelariTypography.body)

            VelariNews.text: Accessible.name
            Accessible.name: control.count + " Fragen ausgewählt"
        }
        Choice {
            id: group

            objectName: "group"
            visible: control.selecting
            iconOnly: textWidth > control.textRoom
            horizontalPadding: VelariInset.action
            text: control.world ? "Zu Checkpoint bündeln" : "Zu Etage bündeln"
            symbol: control.world ? "mappin.and.ellipse" : "square.stack.3d.up"
            help: (iconOnly ? text + " · " : "") + "Mindestens zwei Fragen auswählen"
            ink: VelariTheme.action
            enabled: control.canGroup
            opacity: enabled ? 1 : 0.45
            onClicked: control.grouped()
        }
    }
}
