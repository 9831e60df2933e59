import QtQuick
import Tavvel
import VelariUI

// The title of a sketch page with what can be done with the whole page; in a student's trial the task.
Column {
    id: root

    required property SketchWorkspace workspace
    property real corner: 0 // width of what the window shows at its top right

    readonly property bool narrow: width < 620 * Math.max(Surroundings.textScale, 1)

    spacing: VelariGap.regular

    component Plate: VelariPopupSurface { // ink may lie below
        anchors.fill: parent
        lift: 0
    }

    Item {
        width: parent.width
        height: Math.max(title.height, save.height)
        visible: !root.workspace.trying

        Item { // before the title, right of the window's buttons
            id: action

            readonly property bool example: root.workspace.example !== ""

            x: VelariInset.toolbarClearance + VelariInset.field
            anchors.verticalCenter: parent.verticalCenter
            width: visible ? button.width : 0
            height: button.height
            visible: root.workspace.subject !== SketchWorkspace.Drawing && (example || root.workspace.subject === SketchWorkspace.Chemistry)
            enabled: root.workspace.loaded

            Plate {}
            VelariPlainButton {
                id: button

                objectName: "subjectAction"
                height: VelariSize.backHeight
                horizontalPadding: VelariInset.card
                text: action.example ? root.workspace.example : "Testen"
                iconOnly: root.narrow
                symbol: !action.example ? "play.fill" : root.workspace.subject === SketchWorkspace.Geometry ? "hexagon" : "square.stack.3d.up"
                help: !action.example ? (root.workspace.testable || !root.workspace.molecular ? "Vorlage als Schüler ausprobieren" : "Verbinde die Bausteine und prüfe die Bindungsanzahl.")
                                      : root.workspace.subject === SketchWorkspace.Geometry ? "Beispiel mit zwei Diagonalen einfügen"
                                                                                            : "Zwei verbundene Sechsringe einfügen"
                font: VelariTypography.action
                enabled: action.example || root.workspace.testable
                opacity: enabled ? 1 : 0.45
                onClicked: action.example ? root.workspace.loadExample() : root.workspace.askForTask()
            }
        }
        Item {
            id: title

            readonly property real start: (action.visible ? action.x + action.width : VelariInset.toolbarClearance) + VelariInset.panel
            readonly property real room: save.x - VelariInset.panel - start
            readonly property real centered: parent.width - 2 * Math.max(start, parent.width - start - room)

            x: Math.max(start, Math.min((parent.width - width) / 2, start + room - width))
            anchors.verticalCenter: parent.verticalCenter
            width: Math.max(60, Math.min(760, Math.max(centered, Math.min(room, 260))))
            height: field.height

            Plate {}
            VelariTextField {
                id: field

                objectName: "title"
                width: parent.width
                plain: true
                leftPadding: VelariInset.label
                rightPadding: VelariInset.label
                topPadding: VelariInset.label
                bottomPadding: VelariInset.label
                text: root.workspace.title
                placeholderText: "Name der Skizze"
                horizontalAlignment: TextInput.AlignHCenter
                font: VelariQuestionType.action
                ink: VelariTheme.text
                enabled: root.workspace.loaded
                mostCharacters: root.workspace.longestTitle
                onTextEdited: root.workspace.title = text
            }
        }
        Item {
            id: save

            anchors.right: parent.right
            anchors.rightMargin: root.corner + VelariInset.field
            anchors.verticalCenter: parent.verticalCenter
            width: saveButton.width
            height: saveButton.height

            Plate {}
            VelariPlainButton {
                id: saveButton

                objectName: "save"
                height: VelariSize.backHeight
                horizontalPadding: VelariInset.card
                text: "Speichern"
                iconOnly: root.narrow
                symbol: "checkmark"
                font: VelariTypography.action
                enabled: root.workspace.loaded && root.workspace.titled && !root.workspace.formula.busy
                opacity: enabled ? 1 : 0.45
                onClicked: root.workspace.save()
            }
        }
    }
    Item {
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(760, parent.width - 2 * VelariInset.toolbarClearance, VelariTextWidth.of(task.text, task.font) + 2 * VelariInset.label)
        height: task.height + 2 * VelariInset.label
        visible: root.workspace.trying

        Plate {}
        VelariText {
            id: task

            objectName: "task"
            x: VelariInset.label
            y: VelariInset.label
            width: parent.width - 2 * VelariInset.label
            text: root.workspace.task
            color: VelariTheme.text
            font: VelariQuestionType.action
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
    }
    VelariActionStyle {
        objectName: "stop"
        anchors.horizontalCenter: parent.horizontalCenter
        visible: root.workspace.formula.automatic
        text: "Automatische Erkennung beenden"
        symbol: "stop.circle"
        onClicked: root.workspace.formula.reset()
    }
    VelariText {
        objectName: "error"
        width: parent.width - 2 * VelariInset.toolbarClearance
        anchors.horizontalCenter: parent.horizontalCenter
        visible: text !== ""
        text: root.workspace.error
        color: VelariTheme.warning
        font: VelariTypography.body
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        onTextChanged: text => Surroundings.announce(text)
    }
}
