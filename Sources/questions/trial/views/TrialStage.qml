import QtQuick
import Tavvel
import VelariUI

// The try-out of most kinds: the prompt with its picture and clip, the answer, its verdict, and another attempt.
TrialView {
    id: root

    property int attempt: 0 // counts the attempts
    property bool hintShown: false
    property TrialResponse response // of this attempt
    property Item verdict // of this attempt

    readonly property real around: header.height + footer.height + 2 * (VelariInset.content + VelariGap.section)
    readonly property real most: room - around // that can be seen at once
    readonly property real tallest: Math.min(VelariSize.pictureStage, 0.6 * most) // what is seen leaves room to go on

    needed: panel.height + 2 * VelariInset.small + around // all is seen where the window has room for it

    function restart(): void {
        fading.enabled = false // a new attempt begins at once
        hintShown = false
        fading.enabled = true
        ++attempt
        response.begin()
    }
    function toggleHint(): void {
        hintShown = !hintShown
        content.forceLayout()
        if (hintShown)
            scroll.reveal(hint)
    }
    // Whoever answers in a low window sees what came of it, and as much as possible of what is told below.
    function show(verdict: Item): void {
        root.verdict = verdict
        content.forceLayout()
        scroll.revealFrom(verdict)
        Qt.callLater(goOn)
    }
    // The keyboard begins with the answer, which may lie below the pictures. Who uses the mouse sees those first.
    function follow(): void {
        const holder = Window.activeFocusItem
        if (!LastInput.pointing && !verdict && scroll.holds(holder))
            scroll.reveal(holder)
    }
    // An answer that has been judged lets go of the keyboard, and so does the button that had it judged.
    function goOn(): void {
        const holder = Window.activeFocusItem
        if (holder && (trial.replies || !(holder.activeFocusOnTab && holder.enabled)))
            again.forceActiveFocus(Qt.OtherFocusReason)
    }

    Item {
        id: header

        x: VelariInset.content
        y: VelariInset.content
        width: parent.width - 2 * x
        height: Math.max(close.height, about.height)

        TrialCloseButton {
            id: close

            anchors.verticalCenter: parent.verticalCenter
            iconOnly: parent.width < 420 * Surroundings.textScale
            onClicked: root.closed()
        }
        Row {
            id: about

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            spacing: VelariGap.section

            VelariLabel {
                width: Math.min(implicitWidth, header.width - close.width - time.width - 2 * parent.spacing)
                text: root.trial.question.kind
                symbol: "play.fill"
                color: VelariTheme.inks[root.trial.question.color]
                font: VelariQuestionType.action
                wrapMode: Text.Wrap

                Accessible.role: Accessible.StaticText
                Accessible.name: text
            }
            VelariLabel {
                id: time

                readonly property bool hovered: pointer.hovered

                anchors.verticalCenter: parent.verticalCenter
                text: root.trial.question.seconds + " s"
                symbol: "timer"
                color: VelariTheme.apricot
                font: VelariQuestionType.action

                Accessible.role: Accessible.StaticText
                Accessible.name: "Vorgegebene Zeit " + root.trial.question.seconds + " Sekunden, Probe ohne Zeitlimit"

                HoverHandler {
                    id: pointer
                }
                VelariHelp {
                    control: time
                    text: "Vorgabe für das Spiel. Die Probe hat kein Zeitlimit."
                }
            }
        }
    }
    VelariScrollView {
        id: scroll

        width: parent.width
        anchors.top: header.bottom
        anchors.bottom: footer.top
        anchors.topMargin: VelariGap.section
        anchors.bottomMargin: VelariGap.section
        onContentHeightChanged: { // the verdict may get its place a little later
            if (root.verdict)
                revealFrom(root.verdict)
            else
                root.follow()
        }
        onFocusedChanged: Qt.callLater(root.follow)

        Connections {
            target: LastInput

            function onPointingChanged(): void { // somebody may begin to write
                root.follow()
            }
        }

        Item {
            width: scroll.width
            height: Math.max(panel.height + 2 * VelariInset.small, scroll.height)

            VelariQuestionPlate {
                id: panel

                anchors.centerIn: parent
                width: header.width - 2 * VelariInset.small
                height: content.height + 2 * VelariInset.content

                Column {
                    id: content

                    x: VelariInset.content
                    y: VelariInset.content
                    width: parent.width - 2 * x
                    spacing: root.compact && root.response?.played?.beside ? VelariGap.control : VelariGap.block

                    VelariText {
                        objectName: "trialPrompt"
                        width: parent.width
                        visible: text !== ""
                        text: VelariTextWidth.parted(root.trial.prompt, font, width)
                        color: VelariTheme.text
                        font: VelariQuestionType.title
                        wrapMode: Text.Wrap

                        Accessible.name: root.trial.prompt
                    }
                    TrialPromptImage {
                        width: parent.width
                        image: root.trial.question.image
                        tallest: Math.min(root.tallest, 0.5 * root.most) // and is seen with the prompt and the answer
                    }
                    Repeater {
                        model: root.trial.hasClip ? [root.attempt] : []

                        TrialClip {
                            width: content.width
                            trial: root.trial
                            tallest: root.tallest
                        }
                    }
                    VelariText {
                        id: hint

                        objectName: "trialHint"
                        width: parent.width
                        visible: root.hintShown || opacity > 0
                        opacity: root.hintShown ? 1 : 0
                        text: root.trial.hint
                        color: VelariTheme.sky
                        font: VelariQuestionType.detail
                        wrapMode: Text.Wrap

                        VelariNews.text: text

                        Behavior on opacity {
                            id: fading

                            VelariAnimation {
                                motion: VelariMotion.detail
                            }
                        }
                    }
                    Repeater { // another attempt has nothing of the last one
                        model: [root.attempt]
                        onItemAdded: (index, item) => root.response = item

                        TrialResponse {
                            width: content.width
                            trial: root.trial
                            compact: root.compact
                            tallest: root.tallest
                            onAnswered: check => scroll.reveal(check)
                            onJudged: verdict => root.show(verdict)
                        }
                    }
                }
            }
        }
    }
    Item {
        id: footer

        x: VelariInset.content
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.content
        width: parent.width - 2 * x
        height: again.height

        VelariActionStyle {
            objectName: "hint"
            visible: root.trial.hint !== ""
            text: root.hintShown ? "Hinweis ausblenden" : "Hinweis anzeigen"
            symbol: "lightbulb"
            onClicked: root.toggleHint()
        }
        VelariActionStyle {
            id: again

            objectName: "again"
            anchors.right: parent.right
            text: "Erneut testen"
            symbol: "arrow.counterclockwise"
            onClicked: root.restart()
        }
    }
}
