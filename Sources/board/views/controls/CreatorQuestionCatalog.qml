import QtQuick
import Tavvel
import VelariUI

// Offers the kinds of questions of one category. The keyboard begins in its search.
FocusScope {
    id: root

    required property string category // its name
    required property size viewport // what can be seen of the board
    property bool available: true // false while no question can be added
    required property var add // adds a question of a kind to the board; false when it finds no room there

    property bool placementFailed: false

    readonly property var kinds: QuestionKinds.find(category, search.text)
    readonly property real fitting: Math.min(viewport.width - VelariInset.railClearance - VelariInset.catalogTrailing,
                                               VelariSize.catalogWidth)
    readonly property real columnWidth: VelariSize.moduleColumn * Surroundings.textScale
    readonly property int columns: (columnWidth + 14) * 2 + VelariGap.catalogGrid <= fitting ? 2 : 1

    function place(kind: var): void {
        placementFailed = !add(kind)
    }
    /// Leads the keyboard to another kind, and above the first ones back to the search.
    function lead(to: int): void {
        const next = to < 0 ? search : modules.itemAt(to)
        if (next?.enabled)
            next.forceActiveFocus(Qt.TabFocusReason)
    }

    onCategoryChanged: {
        search.clear()
        list.contentY = 0
        placementFailed = false
    }
    Component.onCompleted: search.forceActiveFocus()

    width: fitting
    implicitHeight: column.height + 2 * VelariInset.card

    Column {
        id: column

        x: VelariInset.card
        y: VelariInset.card
        width: root.width - 2 * VelariInset.card
        spacing: VelariGap.control

        VelariSearchField {
            id: search

            objectName: "search"
            width: parent.width
            height: Math.max(VelariSize.searchHeight, implicitHeight)
            focus: true
            placeholderText: "Modul suchen"
            onTextChanged: {
                root.placementFailed = false
                list.contentY = 0
            }
            onAccepted: { // the best match, once something was looked for
                if (text !== "" && root.available && root.kinds.length > 0)
                    root.place(root.kinds[0])
            }
            Keys.onDownPressed: root.lead(0)

            Accessible.name: "Modul suchen – " + root.category
        }
        VelariScrollView {
            id: list

            readonly property real outset: VelariInset.small // room for the focus ring; the bar lies beside the entries

            visible: root.kinds.length > 0
            x: -outset
            width: parent.width + outset + VelariInset.field
            contentHeight: grid.height + 2 * outset
            height: Math.min(contentHeight, Math.max(root.viewport.height - VelariInset.catalogVertical, VelariSize.catalogMinimum))

            Grid {
                id: grid

                x: list.outset
                y: list.outset
                width: column.width
                columns: root.columns
                spacing: VelariGap.catalogGrid
                enabled: root.available

                Repeater {
                    id: modules

                    model: root.kinds

                    VelariPlainButton {
                        id: module

                        required property var modelData
                        required property int index

                        readonly property color tint: VelariTheme.inks[modelData.color]

                        objectName: modelData.title
                        width: (grid.width - (root.columns - 1) * grid.spacing) / root.columns
                        implicitHeight: Math.max(VelariSize.moduleRow, implicitContentHeight + topPadding + bottomPadding)
                        text: modelData.title
                        horizontalPadding: VelariInset.icon
                        verticalPadding: VelariInset.compact
                        radius: VelariRadius.well
                        onClicked: root.place(modelData)
                        Keys.onUpPressed: root.lead(index - root.columns)
                        Keys.onDownPressed: root.lead(index + root.columns)
                        Keys.onLeftPressed: root.lead(Math.max(index - 1, 0))
                        Keys.onRightPressed: root.lead(index + 1)

                        Accessible.description: modelData.detail

                        background: VelariPlate {
                            radius: VelariRadius.well
                            color: module.hovered ? Qt.tint(VelariTheme.base, Qt.alpha(module.tint, 0.12))
                                                  : Qt.alpha(VelariTheme.base, 0.5)
                        }
                        contentItem: Item {
                            implicitHeight: words.height

                            VelariPlate {
                                id: plate

                                anchors.verticalCenter: parent.verticalCenter
                                width: VelariSize.moduleIcon
                                height: width
                                radius: VelariRadius.icon
                                color: Qt.alpha(module.tint, 0.12)

                                VelariIcon {
                                    anchors.centerIn: parent
                                    symbol: module.modelData.symbol
                                    color: module.tint
                                    size: 16
                                }
                            }
                            Column {
                                id: words

                                anchors.verticalCenter: parent.verticalCenter
                                x: plate.width + VelariGap.label
                                width: parent.width - x
                                spacing: VelariGap.tight

                                Text {
                                    width: parent.width
                                    text: module.modelData.title
                                    textFormat: Text.PlainText
                                    color: VelariTheme.text
                                    font: VelariTypography.detailEmphasis
                                    wrapMode: Text.Wrap
                                }
                                Text {
                                    width: parent.width
                                    text: module.modelData.detail
                                    textFormat: Text.PlainText
                                    color: VelariTheme.muted
                                    font: VelariTypography.caption
                                    wrapMode: Text.Wrap
                                }
                            }
                        }
                    }
                }
            }
        }
        VelariText {
            visible: root.kinds.length === 0
            text: "Keine passenden Fragenmodule"
            color: VelariTheme.muted
            font: VelariTypography.detail

            VelariNews.text: text
        }
        VelariLabel {
            objectName: "failure"
            width: parent.width
            visible: root.placementFailed
            text: "Kein freier Platz im Ausschnitt. Verkleinere oder verschiebe die Ansicht."
            symbol: "exclamationmark.triangle"
            color: VelariTheme.warning
            font: VelariTypography.caption
            wrapMode: Text.Wrap

            VelariNews.text: text
            Accessible.role: Accessible.StaticText
            Accessible.name: text
        }
    }
}
