import QtQuick
import Tavvel
import VelariUI

// Writes a question on its card: the prompt with what belongs to every question, and below it what its kind asks for.
VelariQuestionPanel {
    id: root

    required property QuestionController question
    property bool showModule: true // all of it, not only the prompt and its picture
    property bool compact: false // the card is shown small
    property real viewportHeight: 0 // of the board
    property string imageNotice // what became of the pictures that it was given
    property color imageNoticeInk: VelariTheme.muted
    property bool offersSketch: false // the author can draw on a private page beside the question

    signal sketchWanted() // opens that page

    readonly property QuizCard card: QuizCard {
        question: root.question
        steps: estimates
        compact: root.compact
        viewportHeight: root.viewportHeight
    }

    property string annotation // the opened one: "hint" or "note"

    readonly property bool chain: question.promptForm === PromptForm.step
    readonly property QtObject hinted: chain ? estimates.selected : question // whose hint it is

    function toggleAnnotation(name: string): void {
        annotation = annotation === name ? "" : name
    }

    bleed: 9
    Keys.onPressed: event => event.accepted = QuizTypist.writeOn(root, event.text, event.modifiers)

    component Annotation: VelariActionStyle {
        id: mark

        required property string name
        required property bool written

        objectName: name
        iconOnly: true
        onClicked: root.toggleAnnotation(name)

        Accessible.description: root.annotation === name ? "Geöffnet" : "Geschlossen"
    }

    Column {
        spacing: root.compact ? VelariGap.compact : VelariGap.row
        bottomPadding: VelariInset.edge

        QuizEstimateRows {
            id: estimates

            question: root.question
        }
        QuizChainNavigation {
            width: parent.width
            visible: root.chain
            steps: estimates
            onAdded: prompt.forceActiveFocus(Qt.TabFocusReason)
        }
        Item {
            id: head

            readonly property real beside: width - actions.width - VelariGap.label // what the buttons leave to the prompt
            readonly property bool narrow: beside < prompt.leastWidth // they stand below it

            width: parent.width
            height: narrow ? prompt.height + VelariGap.compact + actions.height : Math.max(prompt.height, actions.height)

            QuizPromptField {
                id: prompt

                y: head.narrow ? 0 : Math.round((head.height - height) / 2)
                width: head.narrow ? head.width : head.beside
                focus: true
                card: root.card
            }
            Row {
                id: actions

                anchors.right: parent.right
                y: head.narrow ? head.height - height : Math.round((head.height - height) / 2)
                spacing: VelariGap.label

                QuizTimeControl {
                    objectName: "time"
                    anchors.verticalCenter: parent.verticalCenter
                    question: root.question
                }
                VelariActionStyle {
                    id: choose

                    objectName: "chooseImage"
                    anchors.verticalCenter: parent.verticalCenter
                    visible: root.question.allowsImage
                    text: root.question.hasImage ? "Bild ersetzen" : "Bild hinzufügen"
                    symbol: "photo"
                    iconOnly: true
                    ink: VelariTheme.orchid
                    onClicked: root.question.imagesWanted(0)

                    QuizImageDrop {
                        question: root.question
                    }
                }
                VelariActionStyle {
                    objectName: "removeImage"
                    anchors.verticalCenter: parent.verticalCenter
                    visible: root.question.allowsImage && root.question.hasImage
                    text: "Bild entfernen"
                    symbol: "xmark"
                    iconOnly: true
                    destructive: true
                    onClicked: {
                        if (activeFocus) // which goes with the picture
                            choose.forceActiveFocus(Qt.TabFocusReason)
                        root.question.removeImage()
                    }
                }
                Annotation {
                    id: hintButton

                    anchors.verticalCenter: parent.verticalCenter
                    name: "hint"
                    written: root.hinted?.hasHint ?? false
                    text: "Spielerhinweis"
                    help: "Optionalen Hinweis bearbeiten"
                    symbol: written ? "lightbulb.fill" : "lightbulb"
                    ink: VelariTheme.sky
                }
                Annotation {
                    id: noteButton

                    anchors.verticalCenter: parent.verticalCenter
                    name: "note"
                    written: root.question.hasNote
                    text: "Redaktionsnotiz"
                    help: "Notiz im Projekt · im Spiel ausgeblendet"
                    symbol: written ? "note.text" : "note.text.badge.plus"
                    ink: VelariTheme.sun
                }
            }
        }
        Repeater { // an editor for each, and for each step of a chain
            model: root.annotation === "" ? [] : [{ name: root.annotation, step: root.annotation === "hint" ? estimates.selected : null }]

            QuizAnnotationEditor {
                id: annotation

                required property var modelData
                readonly property bool isHint: modelData.name === "hint"
                readonly property Item button: isHint ? hintButton : noteButton

                width: parent.width
                title: button.text
                placeholder: isHint ? "Hinweis eingeben …" : "Für die Redaktion …"
                tint: button.ink
                target: isHint ? root.hinted : root.question
                property: isHint ? "hint" : "noteText"
                onClosed: {
                    button.forceActiveFocus(Qt.TabFocusReason)
                    root.annotation = ""
                }

                QuizAnnotationSurface {
                    from: annotation.button
                    tint: annotation.tint
                }
            }
        }
        QuizImageInspection {
            readonly property real fit: Math.min(1, parent.width / Math.max(picture.implicitWidth, 1), 180 / Math.max(picture.implicitHeight, 1))

            objectName: "promptImage"
            anchors.horizontalCenter: parent.horizontalCenter
            width: picture.implicitWidth * fit
            height: picture.implicitHeight * fit
            visible: root.question.allowsImage && root.question.hasImage
            image: root.question.image

            VelariClip {
                id: frame

                anchors.fill: parent
                cuts: !picture.rounded

                QuestionPicture {
                    id: picture

                    anchors.fill: parent
                    radius: frame.radius
                    picture: root.question.image

                    Accessible.role: Accessible.Graphic
                    Accessible.name: "Bildvorschau"
                }
            }
            QuizImageDrop {
                question: root.question
            }
        }
        VelariText {
            objectName: "imageNotice"
            width: parent.width
            visible: text !== ""
            text: root.imageNotice
            color: root.imageNoticeInk
            font: VelariQuestionType.caption
            wrapMode: Text.Wrap

            VelariNews.text: text
        }
        Loader {
            id: module

            readonly property string view: root.showModule ? root.question.editor : ""

            function open(): void {
                if (view === "")
                    source = ""
                else
                    setSource(Qt.resolvedUrl(view + ".qml"), { card: root.card })
            }

            objectName: "module"
            width: parent.width
            visible: status === Loader.Ready
            onViewChanged: open()
            Component.onCompleted: open()
        }
        VelariActionRow {
            width: parent.width
            visible: root.showModule

            VelariActionStyle {
                objectName: "sketch"
                visible: root.offersSketch
                text: "Skizze"
                help: "Private Skizze im ganzen Fenster öffnen"
                symbol: "pencil.and.scribble"
                onClicked: root.sketchWanted()
            }
            LearningAidsButton {
                objectName: "learning"
                question: root.question
            }
            VelariActionStyle {
                objectName: "try"
                visible: root.question.canBeTried
                text: "Frage testen"
                symbol: "play.fill"
                onClicked: trial.open()

                Accessible.description: "Öffnet eine lokale Spielprobe über dieser Frage."

                TrialOpening {
                    id: trial

                    question: root.question
                    compact: root.compact
                }
            }
        }
    }
}
