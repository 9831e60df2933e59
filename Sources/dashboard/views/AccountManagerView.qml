import QtQuick
import QtQuick.Layouts
import VelariUI
import Tavvel

// Who uses the studio on this computer: makes and names accounts, changes from one to another and puts them away.
VelariSheet {
    id: root

    required property LocalAccounts accounts

    property int renamed: -1 // the place of the account that gets another name; none while a new one is named
    property string problem // why the last change was refused

    readonly property bool renaming: renamed >= 0

    function start(place: int, text: string) {
        renamed = place
        name.text = text
        problem = ""
    }
    // What was typed stays when it was refused, to be corrected.
    function finish(refusal: string) {
        if (refusal === "")
            start(-1, "")
        else
            problem = refusal
    }
    function submit() {
        finish(renaming ? accounts.rename(accounts.users[renamed].id, name.text) : accounts.create(name.text))
    }

    width: parent ? Math.min(520 * Math.max(Surroundings.textScale, 1), parent.width - 2 * margins) : 0

    contentItem: ColumnLayout {
        spacing: VelariGap.block

        component Wide: VelariText {
            Layout.fillWidth: true
            color: VelariTheme.text
            font: VelariTypography.body
            wrapMode: Text.Wrap
        }

        RowLayout {
            Layout.fillWidth: true

            Wide {
                text: "Lokale Benutzer"
                font: VelariTypography.pageEmphasis
                wrapMode: Text.NoWrap
                elide: Text.ElideRight

                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            VelariActionStyle {
                objectName: "done"
                text: "Fertig"
                onClicked: root.close()
            }
        }
        VelariScrollView { // with all that a low window has no room for
            id: list

            Layout.fillWidth: true
            Layout.fillHeight: true
            Layout.minimumHeight: 60
            Layout.preferredHeight: 190 + explanation.height

            Column {
                width: list.width - VelariInset.field // beside the scroll bar
                spacing: VelariGap.control

                VelariText {
                    id: explanation

                    width: parent.width
                    bottomPadding: VelariGap.regular
                    text: "Jeder Benutzer hat eigene Projekte, Gruppen und Widgets auf diesem Computer. "
                          + "Alle mit Zugriff auf diesen Computer-Benutzer können wechseln."
                    color: VelariTheme.muted
                    font: VelariTypography.body
                    wrapMode: Text.Wrap
                }
                Repeater {
                    // Accounts are never removed: each keeps its row, and with it the keyboard.
                    model: root.accounts.users.length

                    AccountRow {
                        required property int index

                        width: parent.width
                        account: root.accounts.users[index]
                        active: account.id === root.accounts.active
                        onSelected: root.finish(root.accounts.select(account.id))
                        onArchived: root.finish(root.accounts.archive(account.id))
                        onRestored: root.finish(root.accounts.restore(account.id))
                        onRenamed: {
                            root.start(index, account.name)
                            Qt.callLater(name.forceActiveFocus) // when the menu has closed
                        }
                    }
                }
            }
        }
        Wide {
            text: root.renaming ? "Anzeigename ändern" : "Benutzer anlegen und wechseln"
            font: VelariTypography.heading
        }
        GridLayout {
            id: form

            // A name that is changed has two buttons, which leave too little room for it in a narrow window.
            readonly property bool stacked: root.renaming && width < 200 + cancel.implicitWidth + submit.implicitWidth

            Layout.fillWidth: true
            columns: stacked ? 2 : 3
            columnSpacing: VelariGap.regular
            rowSpacing: VelariGap.regular

            VelariTextField {
                id: name

                objectName: "account"
                Layout.fillWidth: true
                Layout.columnSpan: form.stacked ? 2 : 1
                focus: true
                placeholderText: "Name"
                onAccepted: root.submit()
            }
            VelariActionStyle {
                id: cancel

                objectName: "cancel"
                visible: root.renaming
                text: "Abbrechen"
                ink: VelariTheme.text
                onClicked: root.start(-1, "")
            }
            VelariPrimaryStyle {
                id: submit

                objectName: "submit"
                Layout.fillWidth: form.stacked
                text: root.renaming ? "Speichern" : "Anlegen"
                enabled: name.text !== ""
                onClicked: root.submit()
            }
        }
        Wide {
            objectName: "problem"
            visible: text !== ""
            text: root.problem
            color: VelariTheme.danger

            VelariNews.text: text
        }
    }
}
