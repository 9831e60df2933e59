import QtQuick
import QtQuick.Layouts
import VelariUI
import Tavvel

// Plans who is to get access to a project. Every change is stored at once, and nobody is told.
VelariPopover {
    id: root

    required property DashboardState dashboard
    required property var project // a DashboardProject

    readonly property SharingPlan stored: SharingPlan {
        id: plan

        dashboard: root.dashboard
        project: root.project.id
        onPlaceChanged: root.reset() // what was typed was meant for another project
    }
    readonly property bool filled: address.text.trim() !== ""

    function reset() {
        address.clear()
        next.role = 0
        next.allowed = false
    }
    function reload() {
        plan.reload()
        if (plan.loaded)
            address.forceActiveFocus()
    }
    function add() {
        if (!filled)
            return
        if (plan.add(address.text, next.role, next.allowed))
            reset()
        address.forceActiveFocus()
    }

    // The keyboard goes on to the next person, or to the last one left.
    function remove(index: int, email: string, byKeys: bool) {
        plan.remove(email)
        if (byKeys && plan.loaded)
            (people.itemAt(Math.min(index, plan.count - 1))?.removal ?? address).forceActiveFocus(Qt.TabFocusReason)
    }

    padding: VelariInset.section
    onAboutToShow: {
        reset()
        plan.reload()
    }
    onOpened: {
        if (plan.loaded)
            address.forceActiveFocus()
    }

    component Line: VelariText {
        id: line

        property string help // the whole of it, where it may be cut off

        readonly property alias hovered: pointer.hovered

        color: VelariTheme.text
        font: VelariTypography.body
        elide: Text.ElideRight

        HoverHandler {
            id: pointer
        }
        VelariHelp {
            control: line
            text: line.help
        }
    }
    component Rights: VelariActionRow {
        id: rights

        property int role
        property bool allowed // to load the files
        property string person // whose rights these are

        signal roleChosen(int role)
        signal allowanceChosen(bool allowed)

        spacing: VelariGap.regular
        lineSpacing: VelariGap.caption

        VelariPicker {
            objectName: "role " + rights.person
            values: plan.roles.map((title, role) => role)
            selected: rights.role
            title: role => plan.roles[role]
            valueSymbol: role => role === 0 ? "eye" : "pencil"
            label: "Projektzugriff"
            onSelect: role => rights.roleChosen(role)
        }
        VelariCheckBox {
            id: files

            objectName: "files " + rights.person
            text: "Dateien laden"
            font: VelariTypography.detail
            onToggled: rights.allowanceChosen(checked)

            Binding on checked {
                value: rights.allowed
            }
            VelariHelp {
                control: files
                text: "Das Herunterladen der Projektdateien separat erlauben."
            }
        }
    }

    contentItem: Item {
        implicitWidth: (VelariSize.shareWidth - 2 * VelariInset.section) * Math.max(Surroundings.textScale, 1)
        implicitHeight: column.implicitHeight

        ColumnLayout {
            id: column

            anchors.fill: parent
            spacing: VelariGap.group

            RowLayout {
                ColumnLayout {
                    spacing: VelariGap.paired

                    Line {
                        Layout.fillWidth: true
                        text: "Freigabe planen"
                        font: VelariTypography.pageTitle

                        Accessible.role: Accessible.Heading
                        Accessible.name: text
                    }
                    Line {
                        Layout.fillWidth: true
                        text: root.project.title
                        help: text
                        color: VelariTheme.muted
                        elide: Text.ElideMiddle // the end tells one version from the other
                    }
                }
                VelariPlainButton {
                    objectName: "closeSharing"
                    implicitWidth: VelariSize.recipientIcon
                    implicitHeight: VelariSize.recipientIcon
                    radius: width / 2
                    text: "Schließen"
                    symbol: "xmark"
                    iconOnly: true
                    font: VelariTypography.action
                    background: VelariPlate {
                        radius: width / 2
                        color: Qt.alpha(VelariTheme.text, VelariAlpha.recipientEmpty)
                    }
                    onClicked: root.close()
                }
            }
            VelariWell {
                Layout.fillWidth: true
                visible: plan.loaded
                focused: address.activeFocus
                leftPadding: VelariInset.panel
                rightPadding: VelariInset.badge
                verticalPadding: VelariInset.badge

                RowLayout {
                    spacing: VelariGap.regular

                    VelariTextField {
                        id: address

                        objectName: "address"
                        Layout.fillWidth: true
                        plain: true
                        placeholderText: "E-Mail-Adresse"
                        inputMethodHints: Qt.ImhEmailCharactersOnly | Qt.ImhNoPredictiveText
                        onTextEdited: plan.failure = ""
                        onAccepted: root.add()
                    }
                    VelariPlainButton {
                        id: add

                        objectName: "addPerson"
                        implicitWidth: VelariSize.recipientIcon
                        implicitHeight: VelariSize.recipientIcon
                        radius: width / 2
                        text: "Adresse vormerken"
                        help: "Für dieses Projekt vormerken (↩)"
                        symbol: "plus"
                        iconOnly: true
                        enabled: root.filled
                        font: VelariTypography.primaryAction
                        ink: enabled ? VelariTheme.base : VelariTheme.muted
                        background: VelariPlate {
                            radius: width / 2
                            color: add.enabled ? VelariTheme.action : Qt.alpha(VelariTheme.text, VelariAlpha.recipientEmpty)
                        }
                        onClicked: root.add()
                    }
                }
            }
            Rights {
                id: next

                Layout.fillWidth: true
                visible: plan.loaded
                onRoleChosen: chosen => role = chosen
                onAllowanceChosen: chosen => allowed = chosen
            }
            VelariLabel {
                objectName: "sharingFailure"
                Layout.fillWidth: true
                visible: text !== ""
                text: plan.failure
                symbol: "exclamationmark.triangle"
                color: VelariTheme.danger
                font: VelariTypography.detail
                wrapMode: Text.Wrap

                VelariNews.text: text
                Accessible.role: Accessible.StaticText
                Accessible.name: text
            }
            VelariActionStyle {
                objectName: "reloadSharing"
                visible: !plan.loaded && plan.failure !== ""
                text: "Neu laden"
                onClicked: root.reload()
            }
            RowLayout {
                visible: plan.count > 0

                Line {
                    Layout.fillWidth: true
                    text: "Vorgemerkt · " + plan.count
                    font: VelariTypography.heading
                }
                VelariPlainButton {
                    objectName: "exportSharing"
                    text: "JSON sichern …"
                    symbol: "square.and.arrow.down"
                    font: VelariTypography.action
                    ink: VelariTheme.action
                    help: "Die Datei enthält E-Mail-Adressen und geplante Rechte, keine Projektinhalte."
                    onClicked: files.show()

                    VelariFileChoice {
                        id: files

                        kind: FileChoice.NewFile
                        title: "Freigaben sichern"
                        name: "Tavvel-Freigaben.json"
                        types: ["json"]
                        typesName: "JSON-Dateien"
                        onChosen: files => plan.exportTo(files[0])
                    }
                }
            }
            VelariScrollView {
                id: list

                readonly property real row: people.count > 0 ? people.itemAt(0).height : 0

                Layout.fillWidth: true
                Layout.fillHeight: true
                Layout.minimumHeight: Math.min(row, 60)
                Layout.preferredHeight: row * Math.min(plan.count, 2)
                visible: plan.count > 0

                Column {
                    width: list.width

                    Repeater {
                        id: people

                        model: plan

                        Item {
                            id: recipient

                            required property int index
                            required property var person

                            readonly property alias removal: removal

                            width: list.width
                            height: Math.max(VelariSize.shareRow, lines.height + 2 * VelariInset.label)

                            VelariDivider {
                                width: parent.width
                            }
                            CollaboratorPortrait {
                                id: portrait

                                anchors.verticalCenter: parent.verticalCenter
                                person: recipient.person
                                size: VelariSize.recipientIcon
                            }
                            Column {
                                id: lines

                                anchors.left: portrait.right
                                anchors.right: parent.right
                                anchors.leftMargin: VelariGap.regular
                                anchors.verticalCenter: parent.verticalCenter
                                spacing: VelariGap.tight

                                VelariTextField { // it can be copied
                                    id: email

                                    objectName: "email"
                                    width: parent.width - removal.width - VelariInset.panel
                                    height: Math.max(implicitHeight, removal.height)
                                    plain: true
                                    readOnly: true
                                    activeFocusOnTab: false
                                    text: recipient.person.email
                                    elide: Text.ElideMiddle

                                    Accessible.name: text

                                    VelariHelp {
                                        control: email
                                        text: email.text
                                    }
                                }
                                Rights {
                                    width: parent.width
                                    person: recipient.person.email
                                    role: recipient.person.role
                                    allowed: recipient.person.allowDownload
                                    onRoleChosen: role => plan.setRole(person, role)
                                    onAllowanceChosen: allowed => plan.allowDownload(person, allowed)
                                }
                            }
                            VelariActionStyle {
                                id: removal

                                objectName: "remove " + recipient.person.email
                                anchors.right: parent.right
                                anchors.rightMargin: VelariInset.label
                                y: lines.y
                                text: recipient.person.email + " entfernen"
                                help: "Aus dem Freigabeplan entfernen"
                                symbol: "trash"
                                iconOnly: true
                                destructive: true
                                onClicked: root.remove(recipient.index, recipient.person.email, activeFocus && LastInput.byKeys())
                            }
                        }
                    }
                }
            }
            VelariLabel {
                Layout.fillWidth: true
                text: "Nur auf diesem Computer. Niemand erhält eine Einladung oder Zugriff."
                symbol: "lock"
                color: VelariTheme.muted
                font: VelariTypography.detail
                wrapMode: Text.Wrap

                Accessible.role: Accessible.StaticText
                Accessible.name: text
            }
        }
    }
}
