import QtQuick
import Tavvel

// Opens to write one of the user's own tasks, or a new one.
LearningMaterialEditor {
    property alias collection: written.collection
    property alias task: written.task // its id; "" for a new one

    draft: LearningMaterialController {
        id: written
    }

    Component.onCompleted: open()
}
