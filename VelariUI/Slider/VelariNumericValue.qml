import QtQuick
import VelariUI

// A text with a number in it, whose digits roll up or down when the number changes.
Item {
    id: root

    property real value: 0 // the number that the text shows
    property string text // the whole text, with the number as people read it
    property color color: VelariTheme.text // of the text
    property font font: VelariTypography.metric // of the text, whose digits are made equally wide

    // What the text was before it changed last.
    property string shownText
    property real shownValue
    property var roll: ({ start: "", before: "", after: "", end: "", up: true }) // what changes, between what stays

    function follow() {
        if (shownText !== "" && value !== shownValue && !Surroundings.reducedMotion)
            startRolling()
        shownText = text
        shownValue = value
    }

    function startRolling() {
        const before = shownText, after = text
        let start = 0, end = 0
        while (start < Math.min(before.length, after.length) && before[start] === after[start])
            ++start
        while (end < Math.min(before.length, after.length) - start && before[before.length - 1 - end] === after[after.length - 1 - end])
            ++end
        roll = {
            start: after.slice(0, start),
            before: before.slice(start, before.length - end),
            after: after.slice(start, after.length - end),
            end: after.slice(after.length - end),
            up: value > shownValue
        }
        rolling.restart()
    }

    implicitWidth: label.implicitWidth
    implicitHeight: label.implicitHeight

    Accessible.role: Accessible.StaticText
    Accessible.name: text

    // Later, when both the text and its number have changed.
    onTextChanged: Qt.callLater(follow)
    Component.onCompleted: follow()

    component Part: Text {
        textFormat: Text.PlainText
        color: root.color
        font: VelariTypography.digits(root.font)
    }

    Part {
        id: label

        visible: !rolling.running
        text: root.text
    }
    Row {
        id: parts

        property real progress: 0

        visible: rolling.running

        Part {
            text: root.roll.start
        }
        Item {
            width: Math.max(arriving.width, leaving.width * (1 - parts.progress))
            height: arriving.height

            Part {
                id: leaving

                text: root.roll.before
                opacity: 1 - parts.progress
                y: (root.roll.up ? -0.5 : 0.5) * height * parts.progress
            }
            Part {
                id: arriving

                text: root.roll.after
                opacity: parts.progress
                y: (root.roll.up ? 0.5 : -0.5) * height * (1 - parts.progress)
            }
        }
        Part {
            text: root.roll.end
        }
    }
    VelariAnimation {
        id: rolling

        motion: VelariMotion.contentChange
        target: parts
        property: "progress"
        from: 0
        to: 1
    }
}
