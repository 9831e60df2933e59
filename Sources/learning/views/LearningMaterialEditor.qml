import QtQuick
import Tavvel
import VelariUI

// Opens what writes a learner's own task, or the aids of a question, over the window.
//     LearningMaterialEditor { draft: LearningMaterialController { collection: …; question: … } }
VelariSheet {
    id: root

    required property LearningMaterialController draft

    width: parent ? Math.min(860 * Math.max(1, Surroundings.textScale), parent.width - 2 * margins) : 0
    height: parent ? Math.min(640 * Math.max(1, Surroundings.textScale), parent.height - 2 * margins) : 0
    closePolicy: VelariSheet.NoAutoClose // what was written would be lost

    contentItem: LearningMaterialForm {
        draft: root.draft
        onClosed: root.close()
    }
}
