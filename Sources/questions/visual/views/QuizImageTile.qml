import QtQuick
import Tavvel
import VelariUI

// A place for a picture, with the picture or a way to choose one. It can be dragged by its picture.
Item {
    id: root

    required property QuestionController question
    required property QuizVisualController visual
    property int slot: 0
    property string title: "Bild " + (slot + 1)
    property bool showsTitle: true
    property quizFilter filter

    readonly property QuizAssetController asset: visual.places > slot ? visual.assets.at(slot) : null
    readonly property bool filled: asset !== null && asset.hasPicture

    implicitWidth: 180
    implicitHeight: 180

    VelariPlate {
        anchors.fill: parent
        radius: VelariTheme.radius
        color: Qt.alpha(VelariTheme.base, 0.62)
    }
    Loader {
        anchors.fill: parent
        active: root.filled
        sourceComponent: QuizImageInspection {
            image: root.asset.picture
            filter: root.filter
            corner: Qt.TopLeftCorner

            QuizFramedImage {
                anchors.fill: parent
                image: root.asset.picture
                filter: root.filter
            }
        }
    }
    TextMetrics {
        id: name

        font: VelariQuestionType.detailLabel
        text: root.title
    }
    VelariQuestionButtonStyle {
        objectName: "place" + root.slot
        anchors.fill: parent
        visible: !root.filled
        text: root.title
        symbol: root.showsTitle && width < name.advanceWidth + 2.5 * name.height ? "" : "photo.badge.plus" // beside its title
        iconOnly: !root.showsTitle
        help: ""
        ink: VelariTheme.action
        font: name.font
        radius: VelariTheme.radius
        onClicked: root.question.imagesWanted(root.slot)

        Accessible.name: root.title + " wählen"
    }
    HoverHandler {
        cursorShape: Qt.OpenHandCursor
    }
    QuizDragged {
        key: root.asset ? root.asset.key : ""
    }
    QuizAssetMenu {
        anchors.right: parent.right
        anchors.top: parent.top
        anchors.margins: 5
        visible: root.filled
        question: root.question
        visual: root.visual
        slot: root.slot
    }
    QuizImageDrop {
        question: root.question
        slot: root.slot
    }
}
