import QtQuick
import QtQuick.Layouts
import VelariUI

// Tells the person something, or asks before something happens. Return answers with `confirm`, Escape with `cancel`. Where
// something would be lost, Return changes nothing either.
//     VelariAlert { title: "Skizze entfernen?"; confirm: "Entfernen"; destructive: true; onConfirmed: … }
VelariSheet {
    id: control

    property string title // what it is about, in one sentence
    property string message // more about it, if there is more to say
    property string confirm: "OK" // the answer that does it
    property string alternative // another answer, if there is one
    property string cancel: "Abbrechen" // the answer that changes nothing; none where there is nothing to refuse
    property bool destructive: false // what `confirm` does can't be undone
    property bool confirmEnabled: true // false while the inputs lack something
    property list<Item> fields // inputs between the message and the answers

    signal confirmed() // answered with `confirm`
    signal settled() // the same, once it has closed: a row that goes can hand on the keyboard only when it is back there
    signal alternativeChosen() // answered with `alternative`
    signal cancelled() // also by Escape

    property bool answered: false // so that closing isn't taken for a refusal
    property bool agreed: false // with `confirm`
    property bool asked: false // at least once

    function answer(reply) {
        answered = true
        close()
        reply()
    }
    function confirmByKey(event) {
        if (confirmEnabled && !destructive && !event.isAutoRepeat) // the key may be held since it opened this
            answer(confirmed)
    }

    onAboutToShow: {
        answered = false
        agreed = false
        asked = true
        content.lead() // wherever the keyboard was when it was last open
    }
    onConfirmed: agreed = true
    onClosed: {
        if (!answered)
            cancelled()
        else if (agreed)
            settled()
    }

    Loader { // most alerts never open
        id: content

        function lead(): void {
            if (item)
                item.first.focus = true
        }

        focus: true
        active: control.asked
        onLoaded: lead()
        sourceComponent: ColumnLayout { // as wide as its items want to be: Qt 6.8 doesn't pass on a width of its own
            readonly property Item first: control.fields[0] ?? (control.destructive ? cancelButton : confirmButton)

            spacing: VelariGap.regular
            Keys.onReturnPressed: event => control.confirmByKey(event)
            Keys.onEnterPressed: event => control.confirmByKey(event)

            Accessible.ignored: control.message === "" // the panel around it is called by the title
            Accessible.role: Accessible.AlertMessage
            Accessible.name: control.message

            Text {
                Layout.preferredWidth: 320
                Layout.fillWidth: true
                text: control.title
                textFormat: Text.PlainText
                color: VelariTheme.text
                font: VelariTypography.sectionTitle
                wrapMode: Text.Wrap
            }
            Text {
                Layout.preferredWidth: 320
                Layout.fillWidth: true
                visible: control.message !== ""
                text: control.message
                textFormat: Text.PlainText
                color: VelariTheme.muted
                font: VelariTypography.body
                wrapMode: Text.Wrap
                maximumLineCount: 12 // it may name what somebody has written, and the answers stay in the window
                elide: Text.ElideRight
            }
            ColumnLayout {
                Layout.preferredWidth: 320 // however long the texts are that are typed
                Layout.fillWidth: true
                visible: control.fields.length > 0
                data: control.fields
            }
            VelariActionRow {
                Layout.alignment: Qt.AlignRight
                Layout.preferredWidth: Math.min(implicitWidth, 320)
                Layout.fillWidth: true
                Layout.maximumWidth: implicitWidth
                Layout.topMargin: VelariGap.regular
                spacing: VelariGap.regular
                lineSpacing: VelariGap.regular

                VelariActionStyle {
                    id: cancelButton

                    visible: text !== ""
                    text: control.cancel
                    ink: VelariTheme.text
                    onClicked: control.answer(control.cancelled)
                }
                VelariActionStyle {
                    visible: text !== ""
                    text: control.alternative
                    onClicked: control.answer(control.alternativeChosen)
                }
                VelariActionStyle {
                    id: confirmButton

                    text: control.confirm
                    destructive: control.destructive
                    enabled: control.confirmEnabled
                    onClicked: control.answer(control.confirmed)
                }
            }
        }
    }
}
