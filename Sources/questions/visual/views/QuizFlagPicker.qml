import QtQuick
import Tavvel
import VelariUI

// Finds a country by its name or code.
Column {
    id: root

    property string search

    readonly property var found: QuizFlags.find(search)

    signal chosen(string code)

    width: 276
    spacing: 8

    QuizField {
        objectName: "searchFlag"
        width: parent.width
        title: "Land oder Ländercode"
        target: root
        property: "search"
        required: false
        focus: true
        onSubmitted: root.found.length === 1 ? root.chosen(root.found[0].code) : flags.itemAtIndex(0)?.forceActiveFocus(Qt.TabFocusReason)
    }
    VelariText {
        visible: root.found.length === 0
        text: "Kein passendes Land"
        color: VelariTheme.muted
        font: VelariQuestionType.detail

        VelariNews.text: text
    }
    VelariList {
        id: flags

        width: parent.width
        height: 250
        model: root.found
        spacing: 2

        delegate: VelariQuestionButtonStyle {
            id: flag

            required property var modelData

            objectName: "flag" + modelData.code
            width: flags.rowWidth
            activeFocusOnTab: ListView.isCurrentItem || activeFocus
            implicitHeight: 40
            text: modelData.name
            onClicked: root.chosen(modelData.code)

            contentItem: Item {
                Text {
                    id: emoji

                    x: 5
                    anchors.verticalCenter: parent.verticalCenter
                    text: flag.modelData.emoji
                    font: VelariTypography.page
                }
                Text {
                    anchors.verticalCenter: parent.verticalCenter
                    x: emoji.x + emoji.width + VelariGap.regular
                    width: code.x - VelariGap.regular - x
                    text: flag.modelData.name
                    color: VelariTheme.text
                    font: VelariQuestionType.detail
                    elide: Text.ElideRight
                }
                Text {
                    id: code

                    anchors.verticalCenter: parent.verticalCenter
                    x: parent.width - width - 5
                    text: flag.modelData.code
                    color: VelariTheme.muted
                    font: VelariTypography.code
                }
            }
        }
    }
}
