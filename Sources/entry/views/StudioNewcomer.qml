import QtQuick
import Tavvel
import VelariUI

// Greets users who have no project yet on the dots of an empty board, and asks which kind of project they want to build.
// It is for people who sign in without an account here. The studio makes one for everybody, so no way leads to it yet.
FocusScope {
    id: root

    property bool emerging: false // the studio still lets it appear
    property bool direct: StudioEntryPolicy.direct(Surroundings.reducedMotion, Surroundings.screenReader)

    readonly property real title: VelariTypography.modeHeadingSize * Surroundings.textScale
    readonly property real card: VelariSize.modeColumn * Surroundings.textScale
    readonly property int columns: [4, 2].find(count => width >= (card + VelariGap.modeGrid) * count + 48) ?? 1

    property bool dotted: false // the dots are there
    property bool greeted: false // the welcome is read
    property bool choosing: false
    property int selected: -1 // the place of the chosen kind
    readonly property bool leaving: selected >= 0 && !direct

    signal back // to the entrance
    signal continued(string mode) // by the mode's name

    function ask(): void {
        dotted = true
        greeted = false
        choosing = true
        heading.forceActiveFocus(Qt.OtherFocusReason)
    }
    function choose(mode: int): void {
        if (selected >= 0)
            return
        selected = mode
        if (direct)
            continued(StudioModes.all[mode].name)
    }

    Component.onCompleted: {
        if (direct)
            ask()
    }
    onDirectChanged: {
        if (direct)
            ask()
    }

    SequentialAnimation {
        running: !root.direct && !root.choosing

        ScriptAction {
            script: root.dotted = true
        }
        PauseAnimation {
            duration: 1000 * VelariMotion.entryDots.duration
        }
        ScriptAction {
            script: root.greeted = true
        }
        PauseAnimation {
            duration: 2050
        }
        ScriptAction {
            script: root.ask()
        }
    }
    Timer {
        running: root.leaving
        interval: 1000 * StudioMotion.glassEmergence
        onTriggered: root.continued(StudioModes.all[root.selected].name)
    }

    RestingDots {
        anchors.fill: parent
        opacity: root.leaving ? 1 : root.dotted ? VelariAlpha.welcomeDots : 0

        Behavior on opacity {
            VelariAnimation {
                motion: root.leaving ? VelariMotion.entryGlass : VelariMotion.entryDots
            }
        }
    }
    VelariScrollView {
        id: page

        anchors.fill: parent
        visible: opacity > 0
        enabled: root.choosing && !StudioEntryPolicy.choicesDisabled(root.direct, root.emerging, root.selected >= 0)
        opacity: root.choosing && !root.leaving ? 1 : 0

        Behavior on opacity {
            VelariAnimation {
                motion: root.leaving ? VelariMotion.entryGlass : VelariMotion.entryChoices
            }
        }
        Item {
            width: page.width
            height: Math.max(page.height, choices.height + 2 * VelariInset.welcomeVertical)

            Column {
                id: choices

                anchors.centerIn: parent
                width: Math.min(parent.width - 2 * VelariInset.welcomeSide, Math.max(root.card, VelariSize.modeMaximum) * root.columns)
                spacing: VelariGap.compactPage

                Item { // where the mark lies then
                    id: place

                    width: parent.width
                    height: 44
                }
                VelariText {
                    width: parent.width
                    visible: root.direct // otherwise it has just been read
                    text: greeting.text
                    color: VelariTheme.accent
                    font: VelariTypography.heading
                    horizontalAlignment: Text.AlignHCenter
                }
                Text {
                    id: heading

                    objectName: "heading"
                    width: parent.width
                    text: "Was möchtest du bauen?"
                    color: VelariTheme.text
                    font: VelariTypography.modeHeading(root.title)
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap

                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                    Accessible.focusable: true
                }
                Grid {
                    topPadding: VelariGap.modeGrid
                    bottomPadding: VelariGap.modeGrid
                    columns: root.columns
                    spacing: VelariGap.modeGrid

                    Repeater {
                        model: StudioModes.all

                        StudioModeCard {
                            required property int index
                            required property var modelData

                            objectName: modelData.name
                            width: (choices.width - (root.columns - 1) * VelariGap.modeGrid) / root.columns
                            mode: modelData
                            selected: index === root.selected
                            onClicked: root.choose(index)
                        }
                    }
                }
                VelariPlainButton {
                    objectName: "back"
                    anchors.horizontalCenter: parent.horizontalCenter
                    padding: VelariInset.field
                    text: "Zur Eingangshalle"
                    symbol: "chevron.left"
                    shortcut: "Ctrl+["
                    ink: VelariTheme.muted
                    onClicked: root.back()
                }
            }
        }
    }
    Text {
        id: greeting

        anchors.centerIn: parent
        anchors.verticalCenterOffset: VelariSize.welcomeOffset
        width: parent.width - 2 * VelariInset.large
        visible: opacity > 0
        text: "Willkommen bei Tavvel."
        color: VelariTheme.text
        font: VelariTypography.welcome(root.title)
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        opacity: root.greeted ? 1 : 0

        Behavior on opacity {
            VelariAnimation {
                motion: VelariMotion.entryWelcome
            }
        }
    }
    StudioMark {
        property real lifted: root.greeted ? 1 : 0 // above the greeting
        property real placed: root.choosing ? 1 : 0 // above the choices

        readonly property real high: choices.y + place.height / 2 - page.contentY // where it lies then

        x: (parent.width - size) / 2
        y: parent.height / 2 - 36 * lifted + placed * (high - parent.height / 2) - size / 2
        size: StudioMotion.cueSize + placed * (place.height - StudioMotion.cueSize)
        opacity: root.leaving ? 0 : 1

        Behavior on lifted {
            VelariAnimation {
                motion: VelariMotion.entryWelcome
            }
        }
        Behavior on placed {
            VelariAnimation {
                motion: VelariMotion.entryWelcome
            }
        }
        Behavior on opacity {
            VelariAnimation {
                motion: VelariMotion.entryGlass
            }
        }
    }
}
