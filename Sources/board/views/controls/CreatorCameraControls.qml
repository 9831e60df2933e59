import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// The capsule with which a view that can be zoomed is zoomed. It shows `zoom` and asks its owner to change it.
T.Control {
    id: control

    property real zoom: 1 // 1 is the natural size
    property real minimumZoom: 0.5
    property real maximumZoom: 2
    property string overviewHelp: "Alle Etagen in den Ausschnitt holen" // what the overview is good for

    signal zoomedOut()
    signal zoomedIn()
    signal overview()

    readonly property string percentage: Math.round(zoom * 100) + "\u00A0%"

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    horizontalPadding: VelariInset.compact
    verticalPadding: VelariInset.edge

    component ZoomButton: VelariPlainButton {
        implicitWidth: VelariSize.zoomButton
        implicitHeight: VelariSize.cameraHeight
        iconOnly: true
        font: VelariTypography.detailEmphasis
        opacity: enabled ? 1 : 0.4
    }

    background: VelariPopupSurface {
        radius: Infinity
    }
    contentItem: Row {
        spacing: VelariGap.seam

        ZoomButton {
            objectName: "zoomOut"
            text: "Verkleinern"
            symbol: "minus"
            shortcut: "Ctrl+-"
            enabled: control.zoom > control.minimumZoom
            onClicked: control.zoomedOut()
        }
        VelariText {
            anchors.verticalCenter: parent.verticalCenter
            width: Math.max(VelariSize.zoomWidth, implicitWidth)
            text: control.percentage
            color: VelariTheme.text
            font: VelariTypography.zoomValue
            horizontalAlignment: Text.AlignHCenter

            Accessible.name: "Zoom " + control.percentage
        }
        ZoomButton {
            objectName: "zoomIn"
            text: "Vergrößern"
            symbol: "plus"
            shortcut: "Ctrl++"
            enabled: control.zoom < control.maximumZoom
            onClicked: control.zoomedIn()
        }
        Item {
            anchors.verticalCenter: parent.verticalCenter
            width: VelariStroke.outline + 2 * VelariInset.minimum
            height: VelariSize.cameraDivider

            VelariDivider {
                x: VelariInset.minimum
                height: parent.height
                vertical: true
            }
        }
        VelariPlainButton {
            objectName: "overview"
            implicitHeight: VelariSize.cameraHeight
            horizontalPadding: VelariInset.label
            text: "Übersicht"
            symbol: "viewfinder"
            help: control.overviewHelp
            shortcut: "Ctrl+0"
            font: VelariTypography.action
            radius: height / 2
            opacity: enabled ? 1 : 0.4
            onClicked: control.overview()
        }
    }
}
