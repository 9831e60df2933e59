import QtQuick
import Tavvel
import VelariUI

// A pocket calculator. Its result is there only once it has calculated it.
FocusScope {
    id: root

    readonly property string result: calculator.result

    focus: true
    implicitHeight: panel.height

    QuizCalculatorController {
        id: calculator
    }
    VelariPlate {
        id: panel

        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(parent.width, 351)
        height: parts.height + 2 * VelariInset.card
        radius: 16
        color: VelariTheme.smoke
        topColor: Qt.tint(color, Qt.alpha(VelariTheme.text, 0.06))
        line: Qt.alpha(VelariTheme.muted, 0.18)

        Column {
            id: parts

            x: VelariInset.card
            y: VelariInset.card
            width: parent.width - 2 * x
            spacing: VelariGap.control

            VelariPlate {
                width: parent.width
                height: display.height + 2 * VelariInset.panel
                radius: VelariRadius.well
                color: VelariTheme.base

                Column {
                    id: display

                    x: VelariInset.panel
                    y: VelariInset.panel
                    width: parent.width - 2 * x
                    spacing: VelariGap.inlineGap

                    VelariText {
                        objectName: "history"
                        width: parent.width
                        text: calculator.invalid ? "Rechnung prüfen" : calculator.history || "Rechnung"
                        color: calculator.invalid ? VelariTheme.danger : VelariTheme.muted
                        font: VelariQuestionType.caption
                        horizontalAlignment: Text.AlignRight
                        elide: Text.ElideLeft
                    }
                    TextInput { // shows the end of what is too long
                        id: field

                        objectName: "display"
                        width: parent.width
                        focus: true
                        activeFocusOnTab: true
                        text: calculator.expression
                        color: VelariTheme.text
                        selectionColor: VelariTheme.action
                        selectedTextColor: VelariTheme.base
                        font: VelariTypography.wheelValue
                        horizontalAlignment: TextInput.AlignRight
                        selectByMouse: true
                        clip: true
                        onTextEdited: calculator.expression = text
                        Keys.onReturnPressed: calculator.press("=")
                        Keys.onEnterPressed: calculator.press("=")
                        Keys.onPressed: event => {
                            event.accepted = event.text === "="
                            if (event.accepted)
                                calculator.press("=")
                        }

                        Accessible.role: Accessible.EditableText
                        Accessible.name: "Rechnung"

                        Text {
                            anchors.right: parent.right
                            visible: field.text === ""
                            text: "0"
                            color: VelariTheme.muted
                            font: field.font
                            Accessible.ignored: true
                        }
                    }
                }
            }
            Grid {
                id: keys

                columns: 4
                columnSpacing: VelariGap.regular
                rowSpacing: VelariGap.regular

                Repeater {
                    model: Array.from("C()⌫789÷456×123−0,=+")

                    QuizMathKey {
                        required property string modelData

                        objectName: "key " + modelData
                        width: (parts.width - 3 * keys.columnSpacing) / 4
                        key: modelData
                        onClicked: calculator.press(key)
                    }
                }
            }
        }
    }
}
