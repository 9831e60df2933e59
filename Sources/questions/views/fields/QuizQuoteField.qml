import QtQuick
import VelariUI

// A quotation between the quotation marks that it gets.
QuizWell {
    id: root

    property alias target: area.target // whose `property` the quotation is
    property alias property: area.property
    property color markColor: VelariTheme.action

    horizontalPadding: VelariInset.field
    verticalPadding: VelariGap.row

    contentItem: Item {
        implicitHeight: area.implicitHeight

        Text {
            id: opening

            text: "„"
            color: root.markColor
            font: area.font
            Accessible.ignored: true
        }
        QuizTextInput {
            id: area

            // Too short a text has the mark where the placeholder ends, so it doesn't jump about between the first keys.
            property bool follows: false
            property rect end // where the last character stands

            function findEnd(): void {
                end = positionToRectangle(length)
                follows = length > 2 || text.includes("\n")
            }

            objectName: "prompt"
            x: opening.width + 1
            width: parent.width - x - 10
            focus: true
            required: true
            breaksLines: true
            placeholderText: "Zitat eingeben …"
            color: root.ink
            onTextChanged: Qt.callLater(findEnd) // once the lines have been laid out
            onWidthChanged: Qt.callLater(findEnd)
            onContentSizeChanged: Qt.callLater(findEnd)

            Accessible.name: "Zitat"
        }
        Text {
            x: area.x + (area.follows ? area.end.x : Math.min(placeholder.advanceWidth, area.width))
            y: area.follows ? area.end.y : 0
            text: "“"
            color: root.markColor
            font: area.font
            Accessible.ignored: true

            TextMetrics {
                id: placeholder

                font: area.font
                text: area.placeholderText
            }
        }
    }
}
