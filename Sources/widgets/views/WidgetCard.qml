import QtQuick
import VelariUI
import Tavvel

// A widget at its place on the board, which it fills. What doesn't fit scrolls.
Item {
    id: root

    required property widgetPlace place
    required property WidgetBoardController board
    required property DashboardActions actions
    required property Flickable page // that scrolls the board
    property bool near: true // what is seen

    readonly property bool arranging: board.editing.active

    // Others make room for what arranges them by their heading, and stay in their place.
    readonly property bool moves: place.view !== "" || place.kind === DashboardWidgetKind.featured

    property real making: arranging ? 1 : 0 // room for it

    Behavior on making {
        enabled: root.near && root.moves

        VelariAnimation {
            motion: VelariMotion.contentChange
        }
    }

    Item {
        y: Math.round(VelariInset.editTop * root.making)
        width: parent.width
        height: parent.height - Math.round((VelariInset.editTop + VelariInset.editBottom) * root.making)
        enabled: !root.arranging
        visible: root.near || !root.arranging // far ones would only slow down what is dragged

        Loader {
            anchors.fill: parent
            sourceComponent: root.place.view === "" ? original : own
        }
    }
    Loader {
        anchors.fill: parent
        active: root.arranging
        sourceComponent: WidgetControls {
            place: root.place
            board: root.board
            page: root.page
            near: root.near
        }
    }

    Component {
        id: original

        VelariScrollView {
            id: view

            DashboardWidgetView {
                width: view.width
                kind: root.place.kind
                actions: root.actions
                room: view.height
                arranging: root.arranging
                making: root.making
            }
        }
    }
    Component {
        id: own

        Item {
            WidgetPlate {
                anchors.fill: parent
                visible: root.near // painting it takes time
                light: Qt.alpha(VelariTheme.inks[root.place.color], VelariAlpha.widgetTint)
            }
            VelariLabel {
                id: title

                x: VelariInset.section
                y: VelariInset.section
                width: parent.width - 2 * x
                visible: root.making < 1
                opacity: 1 - root.making
                text: root.place.title
                symbol: root.place.symbol
                symbolColor: VelariTheme.inks[root.place.color]
                font: VelariTypography.heading

                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            VelariScrollView {
                id: page

                readonly property real edge: VelariInset.section - VelariInset.small // beside the content, for its bar

                anchors {
                    fill: parent
                    margins: VelariInset.section
                    topMargin: VelariInset.section + Math.round((title.height + VelariGap.section) * (1 - root.making))
                    rightMargin: VelariInset.small
                }

                Loader {
                    function load() {
                        if (width <= 0 || item || status === Loader.Loading) // texts want to be laid out once
                            return
                        // Nobody waits for what can't be seen yet. Once decided that holds: while the page is laid out, a tool
                        // far below can seem near for a moment.
                        asynchronous = !root.near
                        setSource(Qt.resolvedUrl(root.place.view + ".qml"), {
                            actions: root.actions,
                            widget: root.place.id,
                            scope: root.board.scope,
                            page: page,
                            width: width
                        })
                    }

                    width: Math.max(0, page.width - page.edge)
                    opacity: status === Loader.Ready ? 1 : 0 // nobody watches how it is put together
                    onWidthChanged: load()
                }
            }
        }
    }
}
