import QtQuick
import Tavvel
import VelariUI

// Says what a construction needs next, and offers the places between which one must be chosen.
Item {
    id: root

    required property GeometryController geometry

    readonly property string told: geometry.active ? hint.text : "" // to screen readers

    onToldChanged: Surroundings.announce(told)

    Connections {
        target: root.geometry

        function onMadeStep(told) {
            Surroundings.announce(told)
        }
    }

    implicitWidth: row.implicitWidth + 2 * VelariInset.label
    implicitHeight: row.height + 2 * VelariInset.label

    VelariPopupSurface {
        anchors.fill: parent
    }
    VelariActionRow {
        id: row

        x: VelariInset.label
        y: VelariInset.label
        width: root.width - 2 * VelariInset.label
        spacing: VelariGap.control
        lineSpacing: VelariGap.compact

        VelariText {
            id: hint

            objectName: "hint"
            height: Math.max(implicitHeight, 28)
            verticalAlignment: Text.AlignVCenter
            text: root.geometry.error || (root.geometry.candidates > 0 ? "Schnittpunkt" : root.geometry.hint)
            color: root.geometry.error ? VelariTheme.warning : VelariTheme.text
            font: root.geometry.candidates > 0 ? VelariTypography.heading : VelariTypography.action
        }
        Repeater {
            model: root.geometry.error ? 0 : root.geometry.candidates

            VelariActionStyle {
                required property int index

                objectName: "candidate" + index
                text: root.geometry.candidates === 1 ? "S setzen" : "Punkt " + (index + 1)
                onClicked: root.geometry.placeIntersection(index)
            }
        }
        VelariActionStyle {
            objectName: "drop"
            visible: root.geometry.busy
            text: "Abbrechen"
            onClicked: root.geometry.drop()
        }
    }
}
