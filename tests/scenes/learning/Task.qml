import QtQuick
import Samples
import Tavvel
import VelariUI

// A learner's own task while it is written. `blank` begins a new one, `aids` writes those of a question.
Rectangle {
    id: scene

    property bool blank: false
    property bool aids: false

    width: 1200
    height: 760
    color: VelariTheme.base

    SampleLearning {
        id: learning
    }
    SampleQuestion {
        id: question

        written: true
    }
    Component.onCompleted: editor.active = true

    Loader { // when the question is there
        id: editor

        active: false
        sourceComponent: LearningMaterialEditor {
            visible: true
            draft: LearningMaterialController {
                collection: learning.collection
                question: scene.aids ? question : null
                task: scene.blank ? "" : learning.task
            }
        }
    }
}
