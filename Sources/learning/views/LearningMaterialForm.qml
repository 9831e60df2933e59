import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// Writes a learner's own task, or the aids of a question, beside a preview that can be tried at once. It fills what room
// it gets; LearningMaterialEditor opens it over the window.
ColumnLayout {
    id: root

    required property LearningMaterialController draft

    readonly property bool beside: work.width >= 656 && !Surroundings.accessibilityText // fields and preview

    signal closed // it was saved, or is given up

    function save(): void {
        if (draft.save())
            closed()
    }
    function leave(): void {
        if (draft.dirty)
            dropping.open()
        else
            closed()
    }

    component Notice: VelariText {
        Layout.fillWidth: true
        visible: text !== ""
        color: VelariTheme.warning
        font: VelariTypography.body
        wrapMode: Text.Wrap

        VelariNews.text: text
    }

    spacing: VelariGap.section
    Keys.onEscapePressed: root.leave()

    VelariLabel {
        Layout.fillWidth: true
        text: root.draft.question ? "Lernhilfen" : "Lernaufgabe"
        symbol: "book.closed"
        font: VelariTypography.pageTitle

        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    VelariScrollView {
        id: work

        objectName: "work"
        Layout.fillWidth: true
        Layout.fillHeight: true
        Layout.minimumHeight: 60

        Grid {
            readonly property real room: work.width - VelariInset.panel // beside the scroll bar
            readonly property real half: root.beside ? (room - columnSpacing) / 2 : room

            columns: root.beside ? 2 : 1
            columnSpacing: VelariGap.panel
            rowSpacing: VelariGap.panel
            topPadding: VelariInset.field
            bottomPadding: VelariInset.field

            LearningMaterialFields {
                width: parent.half
                draft: root.draft
                onSubmitted: root.save()
            }
            LearningMaterialPreview {
                objectName: "preview"
                width: parent.half
                trial: LearningMaterialTrial {
                    material: root.draft.material
                }
            }
        }
    }
    Notice {
        text: root.draft.exitRequested ? "Speichere deine Änderungen vor dem Beenden oder wähle „Abbrechen“ und bestätige „Verwerfen“."
                                       : ""
    }
    Notice {
        objectName: "message"
        text: root.draft.message
    }
    Notice {
        objectName: "problem"
        text: root.draft.problem
    }
    RowLayout {
        Layout.fillWidth: true

        VelariActionStyle {
            objectName: "cancel"
            text: "Abbrechen"
            ink: VelariTheme.text
            onClicked: root.leave()
        }
        Item {
            Layout.fillWidth: true
        }
        VelariPrimaryStyle {
            objectName: "save"
            text: "Speichern"
            enabled: root.draft.problem === ""
            onClicked: root.save()
        }
    }

    VelariAlert {
        id: dropping

        title: "Änderungen verwerfen?"
        confirm: "Verwerfen"
        cancel: "Weiter bearbeiten"
        destructive: true
        onConfirmed: {
            root.draft.discard()
            root.closed()
        }
    }
    VelariAlert {
        title: root.draft.pendingRemoval ? "Vorlage entfernen?" : "Vorlage ersetzen?"
        message: `„${root.draft.pendingTemplate}“ · Bereits übernommene Kopien bleiben erhalten.`
        confirm: root.draft.pendingRemoval ? "Entfernen" : "Ersetzen"
        destructive: true
        visible: root.draft.pendingTemplate !== ""
        onConfirmed: root.draft.confirmTemplate()
        onCancelled: root.draft.forgetTemplate()
    }
}
