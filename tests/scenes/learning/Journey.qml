import QtQuick
import Samples
import Tavvel
import VelariUI

// What the dashboard tells of a learner's journey, after an `answer` if one is given.
Rectangle {
    id: scene

    property string answer: "1/2"

    width: 1000
    height: 400
    color: VelariTheme.base

    SampleLearning {
        id: learning

        Component.onCompleted: session.resume()
    }
    Timer {
        running: !learning.session.busy && scene.answer !== ""
        interval: 1
        onTriggered: {
            learning.session.answer = scene.answer
            scene.answer = ""
            learning.session.submit()
        }
    }
    Row {
        x: 24
        y: 24
        spacing: 24

        Repeater {
            model: ["journey.start", "journey.progress", "journey.schedule"]

            Rectangle {
                required property string modelData

                width: 300
                height: widget.height + 32
                radius: VelariTheme.radius
                color: VelariTheme.smoke

                JourneyWidget {
                    id: widget

                    x: 16
                    y: 16
                    width: parent.width - 32
                    session: learning.session
                    kind: parent.modelData
                }
            }
        }
    }
}
