import QtQuick
import QtQuick.Window
import VelariUI

// Closes the window it stands in, whose title bar is hidden, and asks to minimise it or for full screen.
Item {
    id: root

    signal minimizeWanted
    signal fullScreenWanted // or to leave it

    implicitWidth: controls.width + 2 * VelariInset.small
    implicitHeight: controls.height + 2 * VelariInset.hairline

    Accessible.role: Accessible.ToolBar
    Accessible.name: "Fenstersteuerung"

    component Control: VelariPlainButton {
        id: control

        property color color // while the pointer rests on one of them
        property real symbolSize: 9

        width: 21
        height: 24
        verticalPadding: 0
        iconOnly: true
        radius: VelariRadius.compact

        contentItem: Item {
            implicitWidth: 10
            implicitHeight: 10

            VelariPlate {
                anchors.centerIn: parent
                width: 10
                height: 10
                radius: 5
                color: pointer.hovered ? control.color : Qt.alpha(VelariTheme.text, VelariAlpha.windowRest)

                VelariIcon {
                    anchors.centerIn: parent
                    visible: pointer.hovered
                    symbol: control.symbol
                    size: control.symbolSize
                    color: Qt.rgba(0, 0, 0, VelariAlpha.windowGlyph)
                }
            }
        }
    }

    HoverHandler {
        id: pointer
    }
    VelariPlate {
        anchors.fill: parent
        anchors.margins: VelariInset.windowGlass
        radius: height / 2
        color: Qt.alpha(VelariTheme.petrol, VelariAlpha.windowTint)
    }
    VelariPlate {
        anchors.fill: parent
        radius: height / 2
        color: "transparent"
        line: Qt.rgba(1, 1, 1, VelariAlpha.windowRim)
    }
    Row {
        id: controls

        anchors.centerIn: parent

        Control {
            objectName: "close"
            text: "Fenster schließen"
            symbol: "xmark"
            color: VelariPigment.windowClose
            onClicked: root.Window.window.close()
        }
        Control {
            objectName: "minimize"
            text: "Fenster minimieren"
            symbol: "minus"
            color: VelariPigment.windowMinimize
            onClicked: root.minimizeWanted()
        }
        Control {
            objectName: "fullScreen"
            text: "Vollbild umschalten"
            symbol: "arrow.up.left.and.arrow.down.right"
            symbolSize: 6
            color: VelariPigment.windowFullScreen
            onClicked: root.fullScreenWanted()
        }
    }
}
