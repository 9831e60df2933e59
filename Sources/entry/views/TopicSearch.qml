import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// Finds a topic to practise, or lets newcomers name one of their own.
Column {
    id: root

    required property FirstChoiceController choice
    property bool compact: false

    readonly property color accent: choice.activities[0].accent // only practice leads here
    readonly property bool named: query.text.trim() !== ""
    readonly property bool usable: choice.canCreate(query.text)
    readonly property var topics: choice.topics(query.text)

    // What the keyboard begins with.
    function first(): Item {
        return query
    }

    spacing: VelariGap.panel

    PaperTint {
        width: parent.width
        height: Math.max(VelariSize.welcomeButton, query.height + 2 * VelariInset.compact)
        radius: height / 2
        accent: root.accent
        line: query.activeFocus ? root.accent : "transparent"

        VelariIcon {
            id: lens

            anchors.verticalCenter: parent.verticalCenter
            x: VelariInset.card
            symbol: "magnifyingglass"
            font: VelariTypography.pageTitle
            color: root.accent
        }
        VelariTextField {
            id: query

            objectName: "query"
            anchors.left: lens.right
            anchors.leftMargin: VelariGap.control
            anchors.right: clear.left
            anchors.verticalCenter: parent.verticalCenter
            plain: true
            ink: EntryInk.text
            selectionColor: root.accent
            selectedTextColor: EntryInk.paper
            placeholderText: "Thema suchen oder benennen"
            placeholderTextColor: Qt.alpha(EntryInk.text, 0.62)
            font: VelariTypography.page
        }
        VelariPlainButton {
            id: clear

            objectName: "clear"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            width: visible ? VelariSize.welcomeButton : VelariInset.card
            height: VelariSize.welcomeButton
            visible: query.text !== ""
            text: "Suche löschen"
            symbol: "xmark.circle.fill"
            iconOnly: true
            ink: root.accent
            ringInk: EntryInk.text
            font: VelariTypography.pageTitle
            onClicked: {
                query.clear()
                query.forceActiveFocus(Qt.OtherFocusReason)
            }
        }
    }
    GridLayout {
        width: parent.width
        visible: root.topics.length > 0
        columns: root.compact ? 1 : 3
        columnSpacing: VelariGap.control
        rowSpacing: VelariGap.control

        Repeater {
            model: root.topics

            VelariPlainButton {
                id: topic

                required property firstRoute modelData

                Layout.fillWidth: true
                Layout.fillHeight: true
                Layout.preferredWidth: 1 // all are as wide as each other
                objectName: modelData.name
                implicitHeight: Math.max(VelariSize.moduleRow, implicitContentHeight + topPadding + bottomPadding)
                horizontalPadding: VelariInset.field
                radius: VelariTheme.radius
                text: modelData.title
                ringInk: EntryInk.text
                background: PaperTint {
                    accent: root.accent
                    control: topic
                }
                contentItem: Item {
                    implicitWidth: 10
                    implicitHeight: title.height

                    VelariPlate {
                        id: disc

                        anchors.verticalCenter: parent.verticalCenter
                        width: VelariSize.moduleIcon
                        height: width
                        radius: width / 2
                        color: root.accent

                        VelariIcon {
                            anchors.centerIn: parent
                            width: 18
                            height: width
                            symbol: topic.modelData.symbol
                            color: EntryInk.paper
                        }
                    }
                    Text {
                        id: title

                        anchors.left: disc.right
                        anchors.leftMargin: VelariGap.control
                        anchors.right: parent.right
                        anchors.verticalCenter: parent.verticalCenter
                        text: topic.modelData.title
                        textFormat: Text.PlainText
                        color: EntryInk.text
                        font: VelariTypography.pageTitle
                        wrapMode: Text.Wrap
                    }
                }
                onClicked: root.choice.pick(modelData.route)
            }
        }
    }
    VelariText {
        objectName: "nothing"
        width: parent.width
        visible: root.topics.length === 0
        text: "Kein passendes Thema gefunden."
        color: EntryInk.text
        font: VelariTypography.pageTitle
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    VelariDivider {
        width: parent.width
        color: Qt.alpha(EntryInk.text, 0.14)
    }
    VelariText {
        objectName: "hint"
        width: parent.width
        visible: root.named && !root.usable
        text: "Verwende einen einzeiligen Namen mit bis zu 60 Zeichen."
        color: EntryInk.text
        font: VelariTypography.body
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
    PaperButton {
        objectName: "custom"
        anchors.horizontalCenter: parent.horizontalCenter
        text: root.named ? "Als eigenes Thema anlegen" : "Eigenes Thema anlegen"
        symbol: "folder.badge.plus"
        accent: root.accent
        filled: true
        enabled: !root.named || root.usable
        onClicked: {
            if (root.named)
                root.choice.create(query.text)
            else
                query.forceActiveFocus(Qt.OtherFocusReason)
        }
    }
}
