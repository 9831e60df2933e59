import QtQuick
import Tavvel
import VelariUI

// Several pictures beside and below each other, as players see them. Of four that belong together, some are still
// covered.
QuizAnswerGrid {
    id: root

    required property QuizVisualController visual
    required property int count
    property int uncovered: count
    property QuizSpotTrial search // in which they take part

    readonly property real tallest: VelariSize.pictureMosaic / Math.max(2, count / columns) // that one may be
    readonly property real flattest: { // width by height of the picture that takes most of that
        let aspect = Infinity
        for (let i = 0; i < Math.min(count, visual.places); ++i)
            if (visual.assets.at(i).hasPicture)
                aspect = Math.min(aspect, visual.assets.at(i).size.width / visual.assets.at(i).size.height)
        return visual.fillsTiles ? 1 : aspect
    }

    columns: count === 9 ? 3 : 2
    rowSpacing: 8

    Repeater {
        model: root.count

        Item {
            id: cell

            required property int index

            readonly property QuizAssetController asset: root.visual.places > index ? root.visual.assets.at(index) : null
            readonly property bool covered: index >= root.uncovered

            implicitHeight: Math.min(root.tallest, width / root.flattest)

            VelariPlate {
                objectName: "coveredPicture"
                anchors.fill: parent
                visible: opacity > 0
                opacity: cell.covered ? 1 : 0
                radius: VelariTheme.radius
                color: VelariTheme.questionField

                Behavior on opacity {
                    VelariAnimation {
                        motion: VelariMotion.detail
                    }
                }
            }
            Loader {
                anchors.fill: parent
                focus: cell.index === 0
                active: !cell.covered && cell.asset !== null && cell.asset.hasPicture
                sourceComponent: QuizFramedImage {
                    image: cell.asset.picture
                    filter: root.visual.filter
                    covers: root.visual.fillsTiles
                    name: "Bild " + (cell.index + 1)

                    Loader {
                        anchors.fill: parent
                        focus: true
                        active: root.search !== null
                        sourceComponent: TrialSpots {
                            search: root.search
                        }
                    }
                }
            }
        }
    }
}
