import QtQuick
import Samples
import VelariUI

// Every symbol that the studio knows, by name.
Rectangle {
    color: VelariTheme.base

    Flow {
        anchors.fill: parent
        anchors.margins: 16

        Repeater {
            model: SymbolNames.all

            Column {
                id: entry

                required property string modelData

                width: 112
                height: 62
                spacing: 4

                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 8

                    VelariIcon {
                        symbol: entry.modelData
                        size: 32
                        color: VelariTheme.accent
                    }
                    VelariIcon {
                        anchors.bottom: parent.bottom
                        symbol: entry.modelData
                    }
                }
                Text {
                    width: parent.width - 6
                    text: entry.modelData
                    textFormat: Text.PlainText
                    color: VelariTheme.muted
                    font: VelariTypography.finePrint
                    horizontalAlignment: Text.AlignHCenter
                    elide: Text.ElideMiddle
                }
            }
        }
    }
}
