import QtQuick
import Tavvel
import VelariUI

// The places that players have to find, in numbers. They are marked in the picture itself.
Column {
    id: root

    required property QuizVisualController visual
    property string selected // key of a mark

    readonly property bool differences: visual.kind === QuizVisualKind.differences
    readonly property int count: visual.spots.count
    readonly property int place: {
        for (let i = 0; i < visual.spots.count; ++i)
            if (visual.spots.at(i).key === selected)
                return i
        return count > 0 ? 0 : -1
    }
    // Others may replace all marks by as many: their count tells of that, too.
    readonly property QuizSpotController current: visual.spots.count > place ? visual.spots.at(place) : null

    signal picked(string key)

    spacing: 7

    VelariText {
        width: parent.width
        visible: !root.differences
        text: "Ins Bild klicken, dann die Markierung verschieben."
        color: VelariTheme.muted
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    QuizInstruction {
        width: parent.width
        visible: root.differences
        instruction: "Klicke auf einen Unterschied."
        example: "Dieselbe Markierung erscheint in beiden Bildern."
    }
    VelariActionRow {
        width: parent.width
        spacing: 8

        VelariText {
            objectName: "spotCount"
            text: !root.differences ? root.count + "/10 Hotspots" : root.count === 1 ? "1 Unterschied" : root.count + " Unterschiede"
            color: VelariTheme.text
            font: VelariQuestionType.detailLabel
        }
        QuizMenu {
            visible: root.current !== null
            label: "Markierung"
            symbol: "scope"
            values: Array.from({ length: root.count }, (_, i) => i)
            selected: root.place
            title: i => "Markierung " + (i + 1)
            onSelect: i => root.picked(root.visual.spots.at(i).key)
        }
        VelariActionStyle {
            objectName: "addSpot"
            text: "Markierung hinzufügen"
            help: "Markierung in der Bildmitte hinzufügen"
            symbol: "plus"
            iconOnly: true
            enabled: root.count < 10 && root.visual.pictures.length > 0
            onClicked: root.picked(root.visual.addSpot(Qt.point(0.5, 0.5)))
        }
        VelariActionStyle {
            objectName: "removeSpot"
            visible: root.current !== null
            text: "Markierung entfernen"
            help: "Ausgewählte Markierung entfernen"
            symbol: "minus.circle"
            iconOnly: true
            destructive: true
            onClicked: root.picked(root.visual.removeSpot(root.current.key))
        }
    }
    VelariText {
        width: parent.width
        visible: text !== ""
        text: root.visual.spotProblem
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    QuizVisualSlider {
        objectName: "spotRadius"
        width: parent.width
        visible: root.current !== null
        title: "Radius"
        unit: "%"
        from: 1
        to: 40
        value: root.current ? root.current.radius * 100 : 0
        onMoved: value => root.current.radius = value / 100
    }
    QuizDisclosure {
        width: parent.width
        visible: root.current !== null
        text: "Position feinjustieren"

        Column {
            width: parent.width
            topPadding: VelariInset.compact
            spacing: 7

            QuizVisualSlider {
                width: parent.width
                title: "X"
                unit: "%"
                value: root.current ? root.current.center.x * 100 : 0
                onMoved: value => root.current.center = Qt.point(value / 100, root.current.center.y)
            }
            QuizVisualSlider {
                width: parent.width
                title: "Y"
                unit: "%"
                value: root.current ? root.current.center.y * 100 : 0
                onMoved: value => root.current.center = Qt.point(root.current.center.x, value / 100)
            }
        }
    }
}
