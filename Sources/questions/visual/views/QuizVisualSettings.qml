import QtQuick
import Tavvel
import VelariUI

// What only some kinds of picture questions have to set.
Column {
    id: root

    required property QuestionController question
    required property QuizVisualController visual
    required property QuizRevealController reveal
    property string selected // key of a mark

    readonly property int kind: visual.kind
    readonly property bool outlines: kind === QuizVisualKind.silhouette || kind === QuizVisualKind.shadow
    readonly property bool strong: kind === QuizVisualKind.pixel || kind === QuizVisualKind.blur

    signal picked(string key)

    spacing: VelariGap.row
    visible: outlines || strong || visual.usesPosition || visual.marks || kind === QuizVisualKind.overlay || kind === QuizVisualKind.puzzle

    QuizModePicker {
        width: parent.width
        visible: root.outlines
        first: "Automatisch"
        second: "Schwelle"
        selection: !root.visual.automaticMask
        onPicked: second => root.visual.automaticMask = !second
    }
    QuizVisualSlider {
        width: parent.width
        visible: root.outlines && !root.visual.automaticMask
        title: "Schwelle"
        unit: "%"
        from: 1
        to: 99
        value: root.visual.threshold
        onMoved: value => root.visual.threshold = value
    }

    VelariText {
        visible: root.strong
        text: root.kind === QuizVisualKind.pixel ? "Pixelgröße" : "Unschärferadius"
        color: VelariTheme.text
        font: VelariQuestionType.heading
    }
    QuizVisualSlider {
        objectName: "startStrength"
        width: parent.width
        visible: root.strong
        title: "Start"
        unit: "px"
        from: root.visual.lowestStrength
        to: root.visual.highestStrength
        value: root.visual.startStrength
        onMoved: value => root.visual.startStrength = value
    }
    QuizVisualSlider {
        width: parent.width
        visible: root.strong
        title: "Ende"
        unit: "px"
        from: root.visual.lowestStrength
        to: root.visual.highestStrength
        value: root.visual.endStrength
        onMoved: value => root.visual.endStrength = value
    }

    QuizVisualSlider {
        width: parent.width
        visible: root.kind === QuizVisualKind.crop
        title: "Bildanteil"
        unit: "%"
        from: 5
        to: 100
        value: 100 / root.visual.zoomFactor
        onMoved: value => root.visual.zoomFactor = 100 / value
    }
    QuizVisualSlider {
        width: parent.width
        visible: root.kind === QuizVisualKind.zoom || root.kind === QuizVisualKind.macro
        title: "Zoom"
        unit: "%"
        from: root.kind === QuizVisualKind.zoom ? 110 : 200
        to: root.kind === QuizVisualKind.zoom ? 2000 : 9000
        step: 10
        value: root.visual.zoomFactor * 100
        onMoved: value => root.visual.zoomFactor = value / 100
    }
    Loader {
        width: parent.width
        visible: active
        active: root.visual.usesPosition && root.visual.pictures.length > 0
        sourceComponent: QuizFocusMap {
            visual: root.visual
            image: root.visual.pictures[0]
        }
    }
    VelariText {
        width: parent.width
        visible: root.visual.usesPosition
        text: "Bild ziehen oder den Bereich in der Übersicht wählen."
        color: VelariTheme.muted
        font: VelariQuestionType.caption
        wrapMode: Text.Wrap
    }

    Loader {
        width: parent.width
        visible: active
        active: root.visual.marks
        sourceComponent: QuizSpotFields {
            visual: root.visual
            selected: root.selected
            onPicked: key => root.picked(key)
        }
    }

    QuizVisualSlider {
        width: parent.width
        visible: root.kind === QuizVisualKind.overlay
        title: "Deckkraft"
        unit: "%"
        from: 1
        to: 99
        value: root.visual.blend
        onMoved: value => root.visual.blend = value
    }
    QuizModePicker {
        width: parent.width
        visible: root.kind === QuizVisualKind.overlay
        first: "Beide Bilder"
        second: "Grundbild"
        selection: root.visual.identifyBase
        onPicked: second => root.visual.identifyBase = second
    }

    VelariText {
        width: parent.width
        visible: root.kind === QuizVisualKind.puzzle && root.reveal.tiles !== root.reveal.side
        text: "Wähle ein gültiges Kachelraster."
        color: VelariTheme.warning
        font: VelariQuestionType.detail
        wrapMode: Text.Wrap
    }
    QuizMenu {
        visible: root.kind === QuizVisualKind.puzzle
        label: "Kacheln"
        values: root.reveal.tileChoices
        selected: root.reveal.tiles
        title: count => count + " × " + count
        onSelect: count => root.reveal.tiles = count
    }
}
