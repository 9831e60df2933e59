import QtQuick
import Tavvel
import VelariUI

// A folder, with a menu for a new page in it, or one of its pages. The arrow keys lead to that menu, too.
FocusScope {
    id: root

    required property var row // a NotebookRow
    required property NotebookWorkspace notebook

    readonly property Item item: button // to which the arrow keys lead
    readonly property bool quiet: notebook.desk // it lies on the dark glass of the study desk
    readonly property color folderInk: StudyPaper.inkOf(row.color, quiet ? StudyPaper.folder : VelariTheme.accent, VelariTheme.appearance.light && !quiet)
    readonly property color ringInk: quiet ? StudyPaper.surface : VelariTheme.action
    readonly property color pageInk: quiet ? StudyPaper.surface : row.selected ? VelariTheme.sky : VelariTheme.text

    signal picked() // the page

    width: ListView.view.rowWidth
    height: button.height + (row.folder ? VelariGap.row : 0)

    VelariPlainButton {
        id: button

        objectName: root.row.title
        x: root.row.folder ? 0 : VelariInset.card
        anchors.bottom: parent.bottom
        width: parent.width - x - add.width
        height: Math.max(implicitHeight, root.quiet ? VelariSize.learningAction : 0)
        horizontalPadding: root.row.folder ? 0 : VelariInset.label
        focus: true
        activeFocusOnTab: root.ListView.isCurrentItem || activeFocus
        text: root.row.title
        symbol: root.row.symbol
        ink: root.row.folder ? root.folderInk : root.pageInk
        ringInk: root.ringInk
        font: root.row.folder ? VelariTypography.label : VelariTypography.body
        checkable: true
        checked: root.row.selected
        onClicked: {
            if (root.row.folder) {
                root.notebook.selectFolder(root.row.id)
            } else {
                root.notebook.selectPage(root.row.id)
                root.picked()
            }
        }
        Keys.onMenuPressed: menu.item?.open()
        Keys.onRightPressed: add.item?.forceActiveFocus(Qt.TabFocusReason)

        background: VelariPlate {
            radius: VelariTheme.radius
            visible: root.row.selected && !root.row.folder
            color: root.quiet ? StudyPaper.selection : Qt.alpha(VelariTheme.sky, 0.1)
            lineWidth: root.quiet ? VelariStroke.outline : 0
            line: Qt.alpha(StudyPaper.surface, 0.3)
        }
        contentItem: VelariLabel {
            text: button.text
            symbol: button.symbol
            color: button.ink
            font: button.font
            wrapMode: root.quiet && !root.row.folder ? Text.Wrap : Text.NoWrap
            maximumLineCount: root.quiet && !root.row.folder ? 2 : 1
        }

        TapHandler {
            acceptedButtons: Qt.RightButton
            enabled: root.row.folder
            onTapped: menu.item.popup()
        }
        Loader { // a search brings many pages at once, which have no menu
            id: menu

            anchors.fill: parent
            active: root.row.folder
            sourceComponent: VelariMenu {
                VelariMenuItem {
                    objectName: "color"
                    text: "Farbe"
                    symbol: "paintpalette"
                    onTriggered: colors.active = true
                }
            }
        }
        Loader {
            id: colors

            anchors.fill: parent
            active: false
            sourceComponent: VelariPopover {
                CreatorColorPanel {
                    selected: root.row.color || standard
                    onSelect: color => root.notebook.setColor(root.row.id, color)
                }
                Component.onCompleted: open()
                onClosed: colors.active = false
            }
        }
    }
    Loader {
        id: add

        anchors.right: parent.right
        anchors.verticalCenter: button.verticalCenter
        width: active ? 28 : 0
        height: 28
        active: root.row.folder
        sourceComponent: NotebookPageMenu {
            notebook: root.notebook
            folder: root.row.id
            iconOnly: true
            activeFocusOnTab: activeFocus
            ink: root.ringInk
            ringInk: root.ringInk
            Keys.onLeftPressed: button.forceActiveFocus(Qt.TabFocusReason)
        }
    }
}
