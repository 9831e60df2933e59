import QtQuick
import Tavvel
import VelariUI

// A picture of a question with what its kind lets one do on it: move the shown part, and mark places. The tiles of a
// puzzle cover it until they are uncovered. Players only look at it.
Item {
    id: root

    required property QuizVisualController visual
    required property QuizRevealController reveal
    property var image // the QImage
    property quizFilter filter
    property real progress: 0
    property var order: [] // in which a puzzle is uncovered
    property string selected // key of a mark
    property bool editing: true

    readonly property real pixel: 1 / Screen.devicePixelRatio
    readonly property real zoom: visual.usesPosition ? (visual.zoomFactor - 1) * (1 - progress) + 1 : 1

    signal picked(string key) // another mark
    signal previewToggled

    // Where a tile begins along a side of this length: on a whole pixel, for between two of them lines get lost.
    function edge(length: real, place: int): real {
        return Math.round(length / reveal.side * place / pixel) * pixel
    }

    clip: true

    Accessible.role: Accessible.Graphic
    Accessible.name: "Bildvorschau"

    QuizRenderedImage {
        x: root.width * (root.zoom - 1) * (0.5 - root.visual.focus.x)
        y: root.height * (root.zoom - 1) * (0.5 - root.visual.focus.y)
        width: root.width
        height: root.height
        scale: root.zoom
        image: root.image
        filter: root.filter

        Accessible.ignored: true // it is larger than what is seen of it
    }
    MouseArea {
        id: pan

        property point grip
        property point from

        anchors.fill: parent
        visible: root.editing && root.zoom > 1
        hoverEnabled: true
        preventStealing: true
        cursorShape: pressed ? Qt.ClosedHandCursor : Qt.OpenHandCursor
        onPressed: mouse => {
            grip = Qt.point(mouse.x, mouse.y)
            from = root.visual.focus
        }
        onPositionChanged: mouse => {
            if (pressed)
                root.visual.focus = Qt.point(from.x - (mouse.x - grip.x) / (width * (root.zoom - 1)),
                                             from.y - (mouse.y - grip.y) / (height * (root.zoom - 1)))
        }
        onDoubleClicked: root.previewToggled()

        VelariToolTip {
            text: "Ausschnitt durch Ziehen verschieben"
            visible: pan.containsMouse && !pan.pressed && LastInput.pointing
        }
    }
    Repeater {
        model: root.reveal.puzzle ? root.reveal.side * root.reveal.side : 0

        Rectangle {
            required property int index

            readonly property int side: root.reveal.side
            readonly property int place: root.order.indexOf(index)

            x: root.edge(root.width, index % side)
            y: root.edge(root.height, Math.floor(index / side))
            width: Math.min(root.edge(root.width, index % side + 1) + root.pixel, root.width) - x // its neighbour's line
            height: Math.min(root.edge(root.height, Math.floor(index / side) + 1) + root.pixel, root.height) - y
            visible: place < 0 || place >= root.reveal.openTiles(root.progress)
            color: VelariTheme.opaqueGlass

            VelariPlate { // again: within a clip one alone lets a trace through where there is no graphics card
                anchors.fill: parent
                color: parent.color
                radius: 0
                lineWidth: 0.7
                line: Qt.tint(color, Qt.alpha(VelariTheme.muted, 0.35)) // or what it covers would be seen there
            }
        }
    }
    Item {
        id: marks

        objectName: "marks"

        property string fresh // made by the last click, which may become a double one

        function takeBack(): void {
            if (fresh !== "")
                root.picked(root.visual.removeSpot(fresh))
            fresh = ""
            root.previewToggled()
        }

        anchors.fill: parent
        visible: root.editing && root.visual.marks

        TapHandler {
            onSingleTapped: point => {
                marks.fresh = root.visual.addSpot(Qt.point(point.position.x / marks.width, point.position.y / marks.height))
                if (marks.fresh !== "")
                    root.picked(marks.fresh)
                settled.restart()
            }
            onDoubleTapped: marks.takeBack()
        }
        Timer {
            id: settled

            interval: Application.styleHints.mouseDoubleClickInterval
            onTriggered: marks.fresh = ""
        }
        Repeater {
            model: marks.visible ? root.visual.spots : null

            Item {
                id: mark

                required property QuizSpotController row
                required property int index

                readonly property bool selected: root.selected === row.key
                readonly property color tint: VelariTheme.groupColors[Math.max(index, 0) % VelariTheme.groupColors.length]
                // The radius is named for the binding to follow it.
                readonly property size ring: row.radius, row.markerSize(Qt.size(marks.width, marks.height))
                readonly property real corner: 0.35355339 // of an ellipse, by its width and height

                x: marks.width * row.center.x - width / 2
                y: marks.height * row.center.y - height / 2
                width: Math.max(ring.width, 24)
                height: Math.max(ring.height, 24)

                Accessible.role: Accessible.RadioButton
                Accessible.name: "Markierung " + (index + 1)
                Accessible.checked: selected
                Accessible.onPressAction: root.picked(row.key)
                Accessible.onToggleAction: root.picked(row.key)

                QuizEllipse {
                    anchors.centerIn: parent
                    width: mark.ring.width
                    height: mark.ring.height
                    fill: Qt.alpha(mark.tint, 0.085)
                    edge: Qt.alpha(VelariTheme.base, 0.88)
                    edgeWidth: 3
                }
                QuizEllipse {
                    anchors.centerIn: parent
                    width: mark.ring.width
                    height: mark.ring.height
                    edge: mark.tint
                    edgeWidth: mark.selected ? 2 : 1
                }
                VelariPlate {
                    x: parent.width / 2 + (mark.row.center.x > 0.5 ? -1 : 1) * mark.ring.width * mark.corner - width / 2
                    y: parent.height / 2 + (mark.row.center.y < 0.5 ? 1 : -1) * mark.ring.height * mark.corner - height / 2
                    width: Math.max(19, number.implicitWidth + 4)
                    height: 19
                    radius: height / 2
                    color: mark.tint
                    line: VelariTheme.base

                    Text {
                        id: number

                        anchors.centerIn: parent
                        text: mark.index + 1
                        color: VelariTheme.base
                        font: VelariTypography.markerNumber
                    }
                }
                MouseArea {
                    anchors.fill: parent
                    preventStealing: true
                    cursorShape: Qt.SizeAllCursor
                    onPressed: root.picked(mark.row.key)
                    onDoubleClicked: { // the first click has put the mark under the pointer
                        if (mark.row.key === marks.fresh)
                            marks.takeBack()
                    }
                    onPositionChanged: mouse => {
                        const place = mapToItem(marks, mouse.x, mouse.y)
                        mark.row.center = Qt.point(place.x / marks.width, place.y / marks.height)
                    }
                }
            }
        }
    }
}
