import QtQuick
import Tavvel
import VelariUI

// The frame in which a family plays a whole question: a title and the way out, the prompt with its picture and hint,
// and below them what is played.
TrialView {
    id: root

    property string title: "Spielprobe · " + trial.question.kind
    property font titleFont: VelariQuestionType.heading
    property string prompt: trial.prompt
    property font promptFont: VelariQuestionType.heading
    property real tallest: Math.min(VelariSize.pictureStage, 0.5 * scroll.height) // the picture leaves room to play
    property string pictureName: "Fragebild" // spoken of the picture beside the prompt
    property string hint: trial.hint
    property bool grows: false // shows all of it at once where the window has room for that
    property var attempt // another one has the hint closed again
    property Item followed // stays in view: what the keyboard has gone to within an item
    default property alias content: play.data // what is played
    property alias footer: foot.data // stays in view below it

    readonly property real column: width - 2 * VelariInset.content // how wide they are

    needed: grows && !trial.hasImage ? header.height + all.height + foot.height + 2 * (VelariInset.content + VelariGap.group) : 0

    // Whoever answers in a low window sees what came of it.
    function show(verdict: Item): void {
        play.forceLayout()
        all.forceLayout()
        scroll.revealFrom(verdict)
    }
    function follow(): void {
        if (followed)
            scroll.reveal(followed)
    }
    // The keyboard begins with what is played, not at the way out.
    function begin(): void {
        const first = Window.activeFocusItem === root ? all.nextItemInFocusChain() : null
        if (first && scroll.holds(first))
            first.forceActiveFocus(Qt.OtherFocusReason)
    }

    // And so does another attempt, for who has asked for it by a key.
    function beginAnew(): void {
        const first = all.nextItemInFocusChain()
        let holder = Window.activeFocusItem
        while (holder && holder !== foot)
            holder = holder.parent
        if (holder && scroll.holds(first))
            first.forceActiveFocus(Qt.OtherFocusReason)
    }

    onAttemptChanged: Qt.callLater(beginAnew)
    onFollowedChanged: follow()
    onActiveFocusChanged: {
        if (activeFocus)
            Qt.callLater(begin)
    }

    Item {
        id: header

        x: VelariInset.content
        y: VelariInset.content
        width: root.column
        height: Math.max(name.height, close.height)

        Text {
            id: name

            readonly property bool hovered: pointer.hovered

            anchors.verticalCenter: parent.verticalCenter
            width: close.x - VelariGap.regular
            text: root.title
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: root.titleFont
            maximumLineCount: 2
            elide: Text.ElideRight
            wrapMode: Text.Wrap

            HoverHandler {
                id: pointer
            }
            VelariHelp {
                control: name
                text: name.truncated ? root.title : ""
            }
        }
        TrialCloseButton {
            id: close

            anchors.right: parent.right
            iconOnly: parent.width < 420 * Surroundings.textScale
            onClicked: root.closed()
        }
    }
    VelariScrollView {
        id: scroll

        x: VelariInset.content - VelariInset.small
        width: parent.width - x - VelariInset.minimum // the scroll bar lies in the margin
        anchors.top: header.bottom
        anchors.bottom: foot.top
        anchors.topMargin: VelariGap.group
        anchors.bottomMargin: VelariGap.group
        onHeightChanged: root.follow()

        Column {
            id: all

            x: VelariInset.small
            width: root.column
            topPadding: VelariInset.small
            bottomPadding: VelariInset.small
            spacing: VelariGap.group

            VelariText {
                objectName: "trialPrompt"
                width: parent.width
                visible: text !== ""
                text: VelariTextWidth.parted(root.prompt, font, width)
                color: VelariTheme.text
                font: root.promptFont
                wrapMode: Text.Wrap

                Accessible.name: root.prompt
            }
            TrialPromptImage {
                width: parent.width
                tallest: root.tallest
                image: root.trial.question.image
                name: root.pictureName
            }
            Repeater {
                model: [root.attempt]

                TrialHint {
                    objectName: "trialHint"
                    width: root.column
                    hint: root.hint
                }
            }
            Column {
                id: play

                width: parent.width
                spacing: VelariGap.group
            }
        }
    }
    Column {
        id: foot

        x: VelariInset.content
        anchors.bottom: parent.bottom
        anchors.bottomMargin: VelariInset.content
        width: root.column
        spacing: VelariGap.group
    }
}
