import QtQuick
import Tavvel

// Something that the solution of a calculation opens: a lock or a safe.
FocusScope {
    id: root

    required property QuizMathController solution
    property bool sound: true // it may be heard

    signal soundWanted(bool sound)
    signal judged(Item verdict)

    focus: true
    implicitHeight: column.height

    Column {
        id: column

        width: parent.width

        Loader {
            width: parent.width
            focus: active
            active: root.solution.mode === QuizMathMode.lock
            visible: active
            sourceComponent: QuizNumbersLock {
                code: root.solution.code
                onJudged: verdict => root.judged(verdict)
            }
        }
        Loader {
            width: parent.width
            focus: active
            active: root.solution.mode === QuizMathMode.safe
            visible: active
            sourceComponent: QuizMathSafe {
                code: root.solution.code
                sound: root.sound
                onSoundWanted: sound => root.soundWanted(sound)
                onTurned: wheel => root.judged(wheel)
            }
        }
    }
}
