import QtQuick
import Tavvel
import VelariUI

// Offers the emojis by group, or those with a name as one types it.
Column {
    id: root

    property string search
    property int group: 0

    readonly property bool searching: search.trim() !== ""
    readonly property var found: searching ? QuizEmojis.find(search) : QuizEmojis.group(group)
    readonly property real cell: Math.floor(width / QuizEmojis.groups.length)

    signal picked(string emoji)

    // What Return picks is marked and named. The pointer marks another only when somebody moves it, not when the emojis
    // below it change.
    function mark(place: point) {
        const found = grid.indexAt(place.x + grid.contentX, place.y + grid.contentY)
        if (found >= 0)
            grid.currentIndex = found
    }

    width: 360
    spacing: VelariGap.regular

    component Emoji: VelariPlainButton {
        id: emoji

        property real size: root.cell

        width: size
        height: size
        padding: 0

        contentItem: Text {
            text: emoji.text
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.emojis
            fontSizeMode: Text.Fit
            minimumPixelSize: 8
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
        }
    }

    QuizField {
        objectName: "searchEmoji"
        width: parent.width
        title: "Emoji suchen"
        target: root
        property: "search"
        required: false
        focus: true
        onSubmitted: {
            if (!root.searching || root.found.length === 0)
                return
            const named = root.found[grid.currentIndex].text
            root.search = "" // for the next one
            root.picked(named)
        }
        Keys.onDownPressed: grid.forceActiveFocus(Qt.TabFocusReason)
    }
    Row {
        visible: !root.searching

        Repeater {
            model: QuizEmojis.groups

            Emoji {
                required property var modelData
                required property int index

                objectName: "group" + index
                text: modelData.emoji
                help: modelData.title
                onClicked: root.group = index

                Accessible.role: Accessible.PageTab
                Accessible.name: modelData.title
                Accessible.selected: root.group === index
                Accessible.description: root.group === index ? "Ausgewählt" : ""

                background: VelariPlate {
                    radius: VelariRadius.icon
                    color: Qt.alpha(VelariTheme.action, root.group === index ? 0.2 : 0)
                }
            }
        }
    }
    GridView {
        id: grid

        objectName: "emojis"
        width: parent.width
        height: 5.5 * root.cell + (root.searching ? root.cell + root.spacing : 0) // in place of the groups
        cellWidth: root.cell
        cellHeight: root.cell
        clip: true
        activeFocusOnTab: true
        boundsBehavior: Flickable.StopAtBounds
        model: root.found
        highlightMoveDuration: 0
        highlight: VelariPlate {
            visible: grid.activeFocus || root.searching
            radius: VelariRadius.icon
            color: Qt.alpha(VelariTheme.action, 0.2)
            lineWidth: VelariStroke.focus
            line: VelariTheme.action
        }
        delegate: Emoji {
            required property var modelData
            required property int index

            objectName: "emoji"
            focusPolicy: Qt.NoFocus // the arrow keys lead from one to the next
            text: modelData.text
            onClicked: root.picked(text)

            Accessible.name: modelData.name
        }
        onModelChanged: currentIndex = 0

        HoverHandler {
            property point last // where the pointer was in the window

            onPointChanged: {
                if (!hovered || point.scenePosition === last)
                    return
                last = point.scenePosition
                root.mark(point.position)
            }
        }
    }
    Text {
        readonly property var current: root.found[grid.currentIndex]

        objectName: "emojiName"
        width: parent.width
        text: current ? current.name : "Kein passendes Emoji"
        textFormat: Text.PlainText
        color: VelariTheme.muted
        font: VelariQuestionType.detail
        elide: Text.ElideRight
    }
}
