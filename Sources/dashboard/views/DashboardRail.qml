import QtQuick
import VelariUI

// A row of cards of one width, with a heading. It always shows whole cards, and the arrow keys go from one to the next.
//     DashboardRail { title: "Quiz"; model: projects; delegate: DashboardPoster { … } }
Column {
    id: root

    property string title // the heading
    property alias model: list.model
    property alias delegate: list.delegate // as wide as `cardWidth`
    property bool expands: false // there is more to show elsewhere
    property bool headed: true // otherwise its place tells what it shows
    property real room: 0 // the height that it should fit; 0 leaves it as high as the cards want to be

    readonly property int columns: Math.max(1, Math.floor((width + list.spacing) / 296))
    readonly property real cardWidth: (width + list.spacing) / columns - list.spacing
    readonly property real cardHeight: cardWidth * 0.56 + 80 * Math.max(Surroundings.textScale, 1)
    readonly property int first: Math.max(0, Math.min(last, Math.round((list.contentX - list.originX) / (cardWidth + list.spacing))))
    readonly property int last: Math.max(0, list.count - columns)
    readonly property alias current: list.currentIndex // the card that the Tab key leads to

    signal expanded()

    function step(by: int) {
        scrolling.to = list.originX + Math.max(0, Math.min(last, first + by)) * (cardWidth + list.spacing)
        scrolling.restart()
    }
    function moveFocus(by: int) {
        const next = list.currentIndex + by
        if (next < 0 || next >= list.count)
            return
        list.currentIndex = next
    }

    spacing: VelariGap.section

    Item {
        id: header

        width: parent.width
        height: Math.max(34, heading.height)
        visible: root.headed

        Row {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width - (arrows.visible ? arrows.width + VelariGap.group : 0)
            spacing: VelariGap.group

            Text {
                id: heading

                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(implicitWidth, parent.width - (more.visible ? more.width + VelariGap.group : 0))
                text: root.title
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: Surroundings.accessibilityText ? VelariTypography.pageLabel : VelariTypography.galleryHeading
                elide: Text.ElideRight

                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            VelariPlainButton {
                id: more

                objectName: "all"
                anchors.verticalCenter: parent.verticalCenter
                visible: root.expands
                text: "Alle Kreationen anzeigen"
                help: "Alle anzeigen"
                symbol: "arrow.up.right"
                iconOnly: true
                font: VelariTypography.label
                ink: VelariTheme.action
                implicitWidth: VelariSize.coverStep
                implicitHeight: VelariSize.coverLabel
                onClicked: root.expanded()
            }
        }
        DashboardArrows {
            id: arrows

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            visible: root.last > 0
            back: root.first > 0
            forward: root.first < root.last
            onStep: by => root.step(by)
        }
    }
    ListView {
        id: list

        width: parent.width
        height: {
            const left = root.room - (root.headed ? header.height + root.spacing : 0)
            return root.room > 0 ? Math.max(0, Math.min(root.cardHeight, left)) : root.cardHeight
        }
        orientation: ListView.Horizontal
        spacing: VelariGap.coverGrid
        boundsBehavior: Flickable.StopAtBounds
        snapMode: ListView.SnapToItem
        interactive: root.last > 0
        clip: true
        cacheBuffer: 0 // whoever leaves at once would take cards along that are only half made
        keyNavigationEnabled: false
        highlightMoveDuration: Surroundings.reducedMotion ? 0 : 220
        onCurrentItemChanged: {
            if (activeFocus && currentItem) { // the card that had the keyboard was left, or has gone
                currentItem.forceActiveFocus(Qt.TabFocusReason)
                currentItem.focusReason = Qt.TabFocusReason // the list has given it the keyboard already, but no ring
            }
        }
        Keys.onRightPressed: root.moveFocus(1)
        Keys.onLeftPressed: root.moveFocus(-1)

        Accessible.role: Accessible.List
        Accessible.name: root.title

        VelariAnimation {
            id: scrolling

            motion: VelariMotion.detail
            target: list
            property: "contentX"
        }
    }
}
