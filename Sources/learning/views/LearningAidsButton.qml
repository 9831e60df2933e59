import QtQuick
import Tavvel
import VelariUI

// Opens the aids of a question to write them. The view that it lies on knows the user's templates, if there are any.
VelariActionStyle {
    id: root

    required property QuestionController question

    function findTasks(): LearningCollection {
        let holder = parent
        while (holder && !(holder.tasks instanceof LearningCollection))
            holder = holder.parent
        return holder ? holder.tasks : null
    }

    text: "Lernhilfen"
    symbol: "book.closed"
    onClicked: editor.active = true

    Loader {
        id: editor

        active: false
        sourceComponent: LearningMaterialEditor {
            draft: LearningMaterialController {
                collection: root.findTasks()
                question: root.question
            }
            Component.onCompleted: open()
            onClosed: editor.active = false
        }
    }
}
