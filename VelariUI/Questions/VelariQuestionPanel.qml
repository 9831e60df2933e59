import QtQuick
import QtQuick.Templates as T
import VelariUI

// The frame of a question: everything inside it lies on a question surface.
T.Control {
    id: root

    property real bleed: 0 // how far the background reaches beyond the content
    default property alias content: root.contentItem // the one item that it frames

    Velari.questionSurface: true
    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding

    background: Item {
        VelariPlate {
            anchors.fill: parent
            anchors.margins: -root.bleed
            visible: Surroundings.reducedTransparency
            radius: VelariRadius.well
            color: VelariTheme.questionBody
        }
        Rectangle {
            y: -root.bleed
            width: parent.width
            height: 0.8
            visible: !Surroundings.reducedTransparency && !root.Velari.embeddedQuestion
            color: Qt.alpha(VelariTheme.text, 0.13)
        }
    }
}
