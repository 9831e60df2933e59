import QtQuick
import Tavvel
import VelariUI

// A question about pictures: the pictures as players see them, what is done to them, and what is asked. Where there is
// little room they share it as pages.
QuizEditor {
    id: root

    property string selected // key of a mark
    property bool enlarged: false
    property string page: "picture" // or "tools", "answers"

    readonly property string picture: uncovering.picture
    readonly property bool wide: width >= 630
    readonly property bool split: !wide && card.viewportHeight < 670
    readonly property bool roomy: wide && card.viewportHeight >= 765
    readonly property bool sequence: pictures.kind === QuizVisualKind.sequence
    readonly property bool answering: !roomy && page === "answers"
    readonly property bool showsPicture: !(split && page === "tools")
    readonly property bool showsTools: !enlarged && (!split || page === "tools")
    readonly property bool collage: pictures.kind === QuizVisualKind.collage
    readonly property real normalHeight: compact ? (collage ? 340 : 228) : collage ? 540 : 420
    readonly property real largeHeight: Math.max(collage ? 720 : 600, Math.min(card.viewportHeight - 315, 820))

    function togglePreview(): void {
        if (enlarged || pictures.pictures.length > 0)
            enlarged = !enlarged
    }

    onSplitChanged: page = "picture"
    onPictureChanged: selected = ""

    QuizVisualController {
        id: pictures

        question: root.question
        progress: controls.playback.progress
        onChanged: {
            if (pictures.pictures.length === 0)
                root.enlarged = false
        }
    }
    QuizRevealController {
        id: uncovering

        question: root.question
    }

    VelariActionStyle {
        objectName: "restorePlaces"
        visible: pictures.lacksPlaces
        text: "Fehlende Bildplätze ergänzen"
        onClicked: pictures.restorePlaces()
    }
    QuizSelectionGroup {
        id: pages

        width: parent.width
        visible: !pictures.lacksPlaces && !root.roomy && !root.enlarged && (pictures.usesAnswers || root.split)

        QuizSelection {
            objectName: "picturePage"
            group: pages
            text: root.split ? "Bild" : "Bild & Effekte"
            selected: root.page === "picture"
            onClicked: root.page = "picture"
        }
        QuizSelection {
            objectName: "toolsPage"
            group: pages
            visible: root.split
            text: "Werkzeuge"
            tint: VelariTheme.apricot
            selected: root.page === "tools"
            onClicked: root.page = "tools"
        }
        QuizSelection {
            objectName: "answersPage"
            group: pages
            visible: pictures.usesAnswers
            text: "Antworten"
            tint: VelariTheme.orchid
            selected: root.page === "answers"
            onClicked: root.page = "answers"
        }
    }

    Column {
        width: parent.width
        visible: !pictures.lacksPlaces && !root.answering
        spacing: 9

        QuizVisualActions {
            width: parent.width
            visible: !root.sequence && root.showsPicture
            question: root.question
            visual: pictures
            wide: root.wide
            enlarged: root.enlarged
            onPreviewToggled: root.togglePreview()
        }
        Loader {
            width: parent.width
            visible: active
            active: root.sequence && root.showsPicture
            sourceComponent: QuizSequenceFields {
                question: root.question
                visual: pictures
                showsEffect: !root.split
            }
        }
        Loader {
            id: canvas

            width: parent.width
            height: root.enlarged ? root.largeHeight : root.normalHeight
            visible: active
            active: !root.sequence && root.showsPicture && !pictures.lacksPlaces
            sourceComponent: QuizVisualCanvas {
                question: root.question
                visual: pictures
                reveal: uncovering
                order: controls.playback.order
                selected: root.selected
                onPicked: key => root.selected = key
                onPreviewToggled: root.togglePreview()
            }

            Behavior on height {
                VelariAnimation {
                    motion: VelariMotion.expansion
                }
            }
        }
        Column {
            width: parent.width
            visible: root.showsTools && (root.split || !root.sequence) // which has them beside its title
            spacing: 9

            QuizEffectMenu {
                visible: !root.wide
                visual: pictures
            }
            QuizEffectStrength {
                width: parent.width
                visual: pictures
            }
            QuizVisualSettings {
                width: parent.width
                question: root.question
                visual: pictures
                reveal: uncovering
                selected: root.selected
                onPicked: key => root.selected = key
            }
        }
        QuizRevealControls {
            id: controls

            width: parent.width
            visible: pictures.reveals && !root.enlarged
            question: root.question
            showsSettings: !root.split || root.page === "tools"
            showsPlayback: !root.split || root.page !== "tools"
        }
    }
    Loader {
        width: parent.width
        visible: active
        active: !pictures.lacksPlaces && pictures.usesAnswers && (root.answering || root.roomy && !root.enlarged)
        sourceComponent: QuizVisualAnswers {
            question: root.question
            visual: pictures
            compact: root.compact
        }
    }
}
