import QtQuick
import VelariUI
import Tavvel

// Asks what a new project becomes.
VelariPopover {
    id: root

    signal chosen(string name) // the mode's

    Column {
        spacing: 4

        Repeater {
            model: StudioModes.all

            VelariPlainButton {
                id: button

                required property var modelData // a StudioModeEntry

                objectName: modelData.name
                width: 330
                leftPadding: 12
                rightPadding: 12
                topPadding: 10
                bottomPadding: 10
                text: modelData.name + ". " + modelData.detail
                background: Rectangle {
                    radius: VelariRadius.icon
                    color: Qt.alpha(VelariTheme[button.modelData.color], button.down ? 0.22 : button.hovered ? 0.12 : 0)
                }
                contentItem: Row {
                    spacing: 14

                    VelariIcon {
                        anchors.verticalCenter: parent.verticalCenter
                        symbol: button.modelData.symbol
                        size: 24
                        color: VelariTheme[button.modelData.color]
                    }
                    Column {
                        anchors.verticalCenter: parent.verticalCenter
                        spacing: 2

                        Text {
                            text: button.modelData.name
                            textFormat: Text.PlainText
                            color: VelariTheme.text
                            font: VelariTypography.sectionTitle
                        }
                        Text {
                            text: button.modelData.detail
                            textFormat: Text.PlainText
                            color: VelariTheme.muted
                            font: VelariTypography.detail
                        }
                    }
                }
                onClicked: {
                    root.close()
                    root.chosen(modelData.name)
                }
            }
        }
    }
}
