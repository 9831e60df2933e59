import QtQuick
import VelariUI

// A number line with the way from 0 to a start, and from there to an end.
Column {
    id: root

    property int denominator: 1 // the last whole number, or into how many parts the way from 0 to 1 is cut
    property int start: 0 // marks, counted from 0
    property int end: 0
    property bool whole: false // counts whole numbers

    readonly property real pitch: width / Math.max(1, denominator)

    function mark(value: int): string {
        return whole ? value : value + "/" + denominator
    }

    component Way: Rectangle {
        property int from
        property int to

        x: Math.min(from, to) * root.pitch
        width: Math.abs(to - from) * root.pitch
        height: VelariInset.label
    }
    component Mark: Text {
        textFormat: Text.PlainText
        color: VelariTheme.text
        font: VelariTypography.digits(VelariTypography.detailLabel)
    }

    spacing: VelariGap.caption

    Accessible.role: Accessible.Graphic
    Accessible.name: whole ? `Zahlenstrahl von 0 bis ${denominator}, Start ${start}, Ziel ${end}.`
                           : `Zahlenstrahl von null bis eins, geteilt in ${denominator} gleiche Teile. `
                             + `Start bei Teilstrich ${start}, Ziel bei Teilstrich ${end}.`

    Item {
        width: parent.width
        height: 30

        Way {
            y: parent.height / 2 - height
            to: root.start
            color: VelariTheme.sky
        }
        Way {
            y: parent.height / 2
            from: root.start
            to: root.end
            color: VelariTheme.orchid
        }
        Rectangle {
            y: Math.round(parent.height / 2)
            width: parent.width
            height: 1
            color: VelariTheme.muted
        }
        Repeater {
            model: Math.max(0, root.denominator) + 1

            Rectangle {
                required property int index

                x: Math.min(Math.round(index * root.pitch), parent.width - 1)
                y: Math.round(parent.height / 2) - VelariInset.label
                width: 1
                height: 2 * VelariInset.label
                color: VelariTheme.muted
            }
        }
    }
    Item {
        width: parent.width
        height: way.height

        Mark {
            text: "0"
            Accessible.ignored: true
        }
        Row {
            id: way

            anchors.horizontalCenter: parent.horizontalCenter
            spacing: VelariGap.compact

            Mark {
                text: "Start " + root.mark(root.start)
                color: VelariTheme.sky
                Accessible.ignored: true
            }
            Mark {
                text: "→"
                Accessible.ignored: true
            }
            Mark {
                text: "Ziel " + root.mark(root.end)
                color: VelariTheme.orchid
                Accessible.ignored: true
            }
        }
        Mark {
            anchors.right: parent.right
            text: root.whole ? root.denominator : 1
            Accessible.ignored: true
        }
    }
}
