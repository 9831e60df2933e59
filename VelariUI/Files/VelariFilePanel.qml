import QtQuick
import QtQuick.Templates as T
import VelariUI

// Our own dialog for files, of a VelariFileChoice. The keyboard marks rows as it moves, with Shift several; Return opens
// what is marked, Backspace leads out of the folder, and letters lead to a name.
VelariSheet {
    id: root

    required property FileChoice choice

    property bool answered: false // so that closing isn't taken for a refusal
    property bool leads: true // whether the keyboard goes on to what is shown next

    readonly property bool saves: choice.kind === FileChoice.NewFile
    readonly property real zoom: Surroundings.textScale

    readonly property FileBrowser files: FileBrowser {
        id: browser

        choice: root.choice
        onTaken: {
            root.answered = true
            root.close()
        }
        onFolderChanged: root.leads = root.leads || list.activeFocus
        onEntered: row => {
            list.currentIndex = row
            list.positionViewAtIndex(row, ListView.Center)
            if (root.leads)
                Qt.callLater(list.take)
        }
    }

    width: parent ? Math.min(760 * Math.max(1, zoom), parent.width - 2 * margins) : 0
    height: parent ? Math.min(540 * Math.max(1, zoom), parent.height - 2 * margins) : 0
    onAboutToShow: {
        answered = false
        leads = !saves
        browser.begin()
        if (saves)
            nameField.begin()
    }
    onClosed: {
        if (!answered)
            choice.cancel()
    }

    Item {
        Keys.onPressed: event => {
            event.accepted = event.key === Qt.Key_Backspace && !nameField.activeFocus
            if (event.accepted)
                browser.leave()
        }

        Connections {
            target: root.visible ? Window.window : null

            function onActiveChanged() {
                if (target.active)
                    browser.refresh()
            }
        }
        Text {
            id: heading

            width: parent.width
            text: root.choice.title
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: VelariTypography.sectionTitle
            elide: Text.ElideRight
        }
        VelariTextField {
            id: nameField

            function begin(): void { // what is typed takes the place of the name, and leaves its ending
                text = browser.name
                forceActiveFocus(Qt.PopupFocusReason)
                select(0, text.lastIndexOf(".") > 0 ? text.lastIndexOf(".") : text.length)
            }

            objectName: "fileName"
            anchors.top: heading.bottom
            anchors.topMargin: VelariGap.group
            width: parent.width
            visible: root.saves
            enabled: visible
            placeholderText: "Dateiname"
            onTextEdited: browser.name = text
            onAccepted: browser.take()

            Connections {
                target: browser

                function onMarked() {
                    if (nameField.text !== browser.name)
                        nameField.text = browser.name
                }
            }
        }
        VelariScrollView {
            id: sidebar

            anchors.top: nameField.visible ? nameField.bottom : heading.bottom
            anchors.topMargin: VelariGap.section
            anchors.bottom: answers.top
            anchors.bottomMargin: VelariGap.section
            width: Math.min(180 * root.zoom, parent.width * 0.32)

            Column {
                width: sidebar.width
                spacing: VelariGap.tight

                Repeater {
                    model: browser.places

                    VelariPlainButton {
                        id: place

                        required property var modelData

                        readonly property bool here: modelData.folder === browser.folder

                        objectName: "place"
                        width: sidebar.width
                        horizontalPadding: VelariInset.label
                        verticalPadding: VelariInset.compact
                        text: modelData.name
                        symbol: modelData.symbol
                        checkable: true
                        checked: here
                        onClicked: browser.open(modelData.folder)

                        contentItem: VelariLabel {
                            text: place.text
                            symbol: place.symbol
                            spacing: VelariGap.regular
                            color: place.here ? VelariTheme.action : VelariTheme.text
                        }
                        background: VelariPlate {
                            radius: VelariRadius.icon
                            color: place.here ? Qt.alpha(VelariTheme.action, 0.12)
                                              : Qt.alpha(VelariTheme.text, place.hovered ? 0.06 : 0)
                        }
                    }
                }
            }
        }
        VelariPlainButton {
            id: out

            objectName: "leaveFolder"
            anchors.left: sidebar.right
            anchors.leftMargin: VelariGap.panel
            anchors.top: sidebar.top
            horizontalPadding: VelariInset.label
            text: "Übergeordneter Ordner"
            symbol: "arrow.up"
            iconOnly: true
            enabled: browser.folder !== "/"
            opacity: enabled ? 1 : 0.45
            onClicked: browser.leave()
        }
        VelariText {
            anchors.left: out.right
            anchors.leftMargin: VelariGap.compact
            anchors.right: parent.right
            anchors.verticalCenter: out.verticalCenter
            text: browser.heading
            color: VelariTheme.text
            font: VelariTypography.heading
            elide: Text.ElideMiddle

            VelariNews.text: text
        }
        VelariWell {
            anchors.left: out.left
            anchors.right: parent.right
            anchors.top: out.bottom
            anchors.topMargin: VelariGap.regular
            anchors.bottom: sidebar.bottom
            padding: VelariInset.compact

            VelariList {
                id: list

                property string typed // letters that lead to a name

                function take(): void {
                    root.leads = false
                    const row = itemAtIndex(currentIndex) ?? out
                    row.forceActiveFocus(Qt.PopupFocusReason) // which shows the ring only to those who use the keys
                }
                function steer(row: Item, event: var): void {
                    const page = Math.max(1, Math.floor(height / row.height) - 1)
                    const steps = ({[Qt.Key_Up]: -1, [Qt.Key_Down]: row.isMarked ? 1 : 0, [Qt.Key_PageUp]: -page,
                                    [Qt.Key_PageDown]: page, [Qt.Key_Home]: -count, [Qt.Key_End]: count})[event.key]
                    event.accepted = true
                    if (event.matches(StandardKey.SelectAll)) {
                        browser.mark(0, 0)
                        browser.mark(count - 1, Qt.ShiftModifier)
                    } else if (steps !== undefined) {
                        go(Math.max(0, Math.min(row.index + steps, count - 1)), event.modifiers)
                    } else if (event.key === Qt.Key_Return || event.key === Qt.Key_Enter) {
                        if (!event.isAutoRepeat) // the key may be held since it opened this
                            browser.enter(row.index)
                    } else if (event.key === Qt.Key_Space && typed === "") {
                        browser.mark(row.index, event.modifiers)
                    } else if (/^[^\x00-\x1f\x7f]/.test(event.text)) {
                        search(event.text, row.index)
                    } else {
                        event.accepted = false
                    }
                }
                function go(row: int, modifiers: int): void {
                    lead(row)
                    browser.mark(row, modifiers & Qt.ShiftModifier)
                }
                function search(letter: string, from: int): void {
                    typed += letter
                    forget.restart()
                    const row = browser.find(typed, typed.length > 1 ? from : from + 1)
                    if (row >= 0)
                        go(row, 0)
                }

                objectName: "files"
                model: browser
                delegate: VelariFileRow {
                    id: row

                    required property int index

                    width: list.rowWidth
                    activeFocusOnTab: ListView.isCurrentItem || activeFocus
                    onClicked: {
                        forceActiveFocus(Qt.MouseFocusReason)
                        browser.mark(index, LastInput.modifiers())
                    }
                    onDoubleClicked: browser.enter(index)
                    Keys.onPressed: event => list.steer(row, event)
                }

                Timer {
                    id: forget

                    interval: 1000
                    onTriggered: list.typed = ""
                }
                VelariText {
                    anchors.centerIn: parent
                    width: parent.width - 2 * VelariInset.content
                    visible: list.count === 0 && !browser.reading
                    text: browser.message
                    color: VelariTheme.muted
                    font: VelariTypography.body
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap
                }
            }
        }
        VelariActionRow {
            id: answers

            anchors.right: parent.right
            anchors.bottom: parent.bottom
            spacing: VelariGap.regular

            VelariActionStyle {
                text: "Abbrechen"
                ink: VelariTheme.text
                onClicked: root.close()
            }
            VelariActionStyle {
                objectName: "takeFiles"
                text: root.choice.confirm
                enabled: browser.ready
                onClicked: browser.take()
            }
        }
    }
}
