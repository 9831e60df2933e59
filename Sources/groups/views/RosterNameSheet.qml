import QtQuick
import QtQuick.Layouts
import VelariUI
import Tavvel

// Asks for the name of a group or of one of its members.
VelariAlert {
    id: root

    required property RosterNameEdit naming

    title: naming.title
    confirm: "Speichern"
    confirmEnabled: naming.fits
    visible: naming.active
    fields: [
        VelariTextField {
            objectName: "rosterName"
            Layout.fillWidth: true
            focus: true
            placeholderText: "Bezeichnung"
            text: root.naming.draft
            onTextEdited: root.naming.draft = text
        },
        VelariText {
            objectName: "rosterHint"
            Layout.fillWidth: true
            text: root.naming.hint
            color: root.naming.warning ? VelariTheme.warning : VelariTheme.muted
            font: VelariTypography.detail
            wrapMode: Text.Wrap
        }
    ]
    onConfirmed: naming.save()
    onCancelled: naming.cancel()
}
