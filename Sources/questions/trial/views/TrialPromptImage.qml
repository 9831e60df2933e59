import QtQuick
import Tavvel
import VelariUI

// The picture beside a question's prompt, as large as fits.
Item {
    id: root

    property alias image: picture.picture
    property string name: "Aufgabenbild" // that is spoken
    property real tallest: VelariSize.pictureStage // that it may be

    readonly property real fit: Math.min(1, width / Math.max(picture.implicitWidth, 1), tallest / Math.max(picture.implicitHeight, 1))

    visible: picture.implicitWidth > 0
    implicitHeight: picture.implicitHeight * fit

    QuizImageInspection {
        anchors.horizontalCenter: parent.horizontalCenter
        width: picture.implicitWidth * root.fit
        height: parent.height
        image: picture.picture

        VelariClip {
            id: frame

            anchors.fill: parent
            cuts: !picture.rounded

            QuestionPicture {
                id: picture

                anchors.fill: parent
                radius: frame.radius

                Accessible.role: Accessible.Graphic
                Accessible.name: root.name
            }
        }
    }
}
