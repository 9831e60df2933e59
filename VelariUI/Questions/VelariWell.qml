import QtQuick
import QtQuick.Templates as T
import VelariUI

// The recessed field around an input or an answer row. It holds its content, which paints itself in `ink`, or serves
// as the background of a control:
//     VelariWell { focused: input.activeFocus; TextInput { id: input; color: parent.ink } }
T.Control {
    id: root

    property bool focused: false // the keyboard is on the input
    property bool answerRow: false // an answer of a question, not an input field
    property color surface: VelariTheme.base // of its ground
    property color ringInk: VelariTheme.action // while it is focused
    default property alias content: root.contentItem // the one item that stands in it

    readonly property bool onQuestion: Velari.questionSurface
    property color ink: onQuestion && enabled && hover.hovered && !focused ? VelariTheme.action : VelariTheme.text

    Behavior on ink {
        enabled: root.onQuestion

        VelariAnimation {
            motion: VelariMotion.hover
        }
    }

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding

    background: VelariPlate {
        radius: VelariRadius.well
        color: {
            if (!root.onQuestion)
                return Qt.alpha(root.surface, Surroundings.reducedTransparency ? 1 : 0.65)
            return Surroundings.reducedTransparency && !root.answerRow ? VelariTheme.questionField : "transparent"
        }
        line: root.focused ? root.ringInk : Qt.alpha(VelariTheme.muted, root.onQuestion ? 0 : 0.32)
        lineWidth: root.focused ? VelariStroke.focus : VelariStroke.outline
    }

    HoverHandler {
        id: hover
    }
}
