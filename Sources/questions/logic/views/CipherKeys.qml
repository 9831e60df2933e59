import QtQuick
import Tavvel
import VelariUI

// Letters to be picked, each below its code if it has one.
Grid {
    id: root

    property real leastWidth: 40 // of a key
    property var keys: [] // the letters
    property var codes: []
    property var used: [] // for each whether it can't be picked any more
    property var title: letter => letter // what is spoken of one

    signal picked(string letter)
    signal usedUp // the last key that had the keyboard can't be picked any more, nor can another

    // The next key that can still be picked gets the keyboard, or else one before.
    function passFocus(from: int) {
        const left = keys.map((letter, index) => index).filter(index => !used[index])
        if (left.length > 0)
            repeater.itemAt(left.find(index => index > from) ?? left[left.length - 1]).forceActiveFocus(Qt.TabFocusReason)
        else
            usedUp()
    }

    columns: Math.max(1, Math.floor((width + spacing) / (leastWidth + spacing)))
    spacing: VelariGap.regular

    Repeater {
        id: repeater

        model: root.keys

        VelariActionStyle {
            id: key

            required property string modelData
            required property int index

            objectName: "key"
            width: Math.floor((root.width - (root.columns - 1) * root.spacing) / root.columns)
            verticalPadding: VelariInset.small
            horizontalPadding: 0
            text: modelData
            enabled: !root.used[index]
            onClicked: root.picked(modelData)
            onEnabledChanged: {
                if (!enabled && focus)
                    root.passFocus(index)
            }

            Accessible.name: root.title(modelData, index)

            contentItem: Item {
                implicitHeight: label.height

                Column {
                    id: label

                    anchors.verticalCenter: parent.verticalCenter
                    width: parent.width
                    spacing: VelariGap.tight

                    Text {
                        width: parent.width
                        visible: text !== ""
                        text: root.codes[key.index] ?? ""
                        color: VelariTheme.text
                        font: VelariTypography.code
                        horizontalAlignment: Text.AlignHCenter
                        wrapMode: Text.Wrap
                    }
                    Text {
                        width: parent.width
                        text: key.text
                        color: key.labelColor
                        font: key.font
                        horizontalAlignment: Text.AlignHCenter
                    }
                }
            }
        }
    }
}
