import QtQuick
import Tavvel
import VelariUI

// Solves a calculation in place of a reply.
TrialGame {
    id: root

    implicitHeight: column.height

    QuizMathController {
        id: math

        question: root.trial.question
    }
    Column {
        id: column

        width: parent.width

        Loader {
            width: parent.width
            focus: active
            active: math.opens
            visible: active
            sourceComponent: QuizMathOpening {
                solution: math
                sound: root.trial.sound
                onSoundWanted: sound => root.trial.sound = sound
                onJudged: verdict => root.judged(verdict)
            }
        }
        Loader {
            width: parent.width
            focus: active
            active: !math.opens
            visible: active
            sourceComponent: QuizMathReply {
                solution: math
                taskFont: VelariQuestionType.title
                onJudged: verdict => root.judged(verdict)
            }
        }
    }
}
