import QtQuick
import Tavvel

// Two pictures of a question that lie over each other.
QuizFramedImage {
    id: root

    required property QuizVisualController visual

    image: visual.pictures[0]

    QuizRenderedImage {
        anchors.fill: parent
        image: root.visual.pictures[1]
        filter: root.filter
        covers: true
        opacity: root.visual.blend / 100
    }
}
