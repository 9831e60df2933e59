import QtQuick
import VelariUI

// A calculation in large digits, its fractions as one writes them by hand: "1/3 + 1/6 = ?"
Item {
    id: root

    property string text
    property bool omitQuestion: false // the answer is written where the question mark would stand

    readonly property var words: text.split(" ").filter(word => word !== "" && !(omitQuestion && word === "?"))
    readonly property bool fits: row.implicitWidth <= width

    component Digits: Text {
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: VelariTypography.digits(VelariTypography.display)
        horizontalAlignment: Text.AlignHCenter
        Accessible.ignored: true
    }

    implicitWidth: row.implicitWidth
    implicitHeight: fits ? row.implicitHeight : line.implicitHeight

    Accessible.role: Accessible.StaticText
    Accessible.name: text.replace(/□/g, "Lücke").replace(/\//g, " durch ")

    Row {
        id: row

        anchors.centerIn: parent
        visible: root.fits
        spacing: VelariGap.section

        Repeater {
            model: root.words

            Item {
                id: word

                required property string modelData

                readonly property var parts: modelData.split("/").filter(part => part !== "")
                readonly property bool fraction: parts.length === 2

                anchors.verticalCenter: parent.verticalCenter
                implicitWidth: fraction ? stack.width : plain.width
                implicitHeight: fraction ? stack.height : plain.height

                Digits {
                    id: plain

                    visible: !word.fraction
                    text: word.modelData
                }
                Column {
                    id: stack

                    width: Math.max(30, over.implicitWidth, under.implicitWidth)
                    visible: word.fraction
                    spacing: VelariGap.caption

                    Digits {
                        id: over

                        width: parent.width
                        text: word.fraction ? word.parts[0] : ""
                    }
                    Rectangle {
                        width: parent.width
                        height: VelariStroke.focus
                        color: VelariTheme.text
                    }
                    Digits {
                        id: under

                        width: parent.width
                        text: word.fraction ? word.parts[1] : ""
                    }
                }
            }
        }
    }
    Digits {
        id: line

        width: parent.width
        visible: !root.fits
        text: root.words.join(" ")
        wrapMode: Text.Wrap
    }
}
