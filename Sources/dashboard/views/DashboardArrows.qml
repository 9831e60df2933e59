import QtQuick
import VelariUI

// Steps back and forward through things.
Row {
    id: root

    property bool back: true // there is something before
    property bool forward: true // there is something after

    signal step(int by) // -1 or 1

    spacing: VelariGap.regular

    component Arrow: VelariPlainButton {
        id: arrow

        implicitWidth: VelariSize.coverAction
        implicitHeight: VelariSize.coverAction
        radius: width / 2
        iconOnly: true
        font: VelariTypography.coverArrow
        opacity: enabled ? 1 : VelariAlpha.coverDisabled
        background: VelariGlassPlate {
            radius: Infinity
            highlighted: arrow.hovered
        }
    }

    Arrow {
        objectName: "back"
        text: "Zurück"
        symbol: "chevron.left"
        enabled: root.back
        onClicked: root.step(-1)
    }
    Arrow {
        objectName: "forward"
        text: "Weiter"
        symbol: "chevron.right"
        enabled: root.forward
        onClicked: root.step(1)
    }
}
