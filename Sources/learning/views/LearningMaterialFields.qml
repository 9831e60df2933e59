import QtQuick
import Tavvel
import VelariUI

// What is written of a task: the task itself, unless the aids belong to a question, and all that helps with it.
Column {
    id: root

    required property LearningMaterialController draft

    property string templateName // under which the aids are kept

    signal submitted // Return was pressed in a field of one line

    component Words: VelariText {
        width: parent.width
        color: VelariTheme.text
        font: VelariTypography.body
        wrapMode: Text.Wrap
    }
    component Note: Words {
        color: VelariTheme.muted
        font: VelariTypography.detail
    }
    component Title: Words {
        font: VelariTypography.heading
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
    // Shows what is written below its name, and leaves the cursor alone while someone writes.
    component Field: Column {
        id: field

        property string title
        property alias target: link.target // whose `property` is written
        property alias property: link.property
        property bool breaksLines: false
        property bool first: false // writing begins here

        signal submitted

        function submit(event: var): void {
            event.accepted = !breaksLines
            if (!breaksLines && !event.isAutoRepeat)
                submitted()
        }

        width: parent.width
        spacing: VelariGap.caption

        Note {
            text: field.title
            Accessible.ignored: true
        }
        VelariTextArea {
            id: area

            objectName: "text"
            width: parent.width
            focus: field.first
            Keys.onReturnPressed: event => field.submit(event)
            Keys.onEnterPressed: event => field.submit(event)

            Accessible.name: field.title
        }
        VelariTextLink {
            id: link

            area: area
        }
    }
    component Templates: VelariActionStyle {
        id: templates

        signal picked(string name)

        onClicked: menu.open()

        VelariLongMenu {
            id: menu

            things: root.draft.templates
            entry: VelariMenuItem {
                required property string thing

                text: thing
                onTriggered: templates.picked(thing)
            }
        }
    }

    spacing: VelariGap.control

    Note {
        visible: root.draft.startsAnew && !root.draft.question
        text: "Die geänderte Fassung erhält einen eigenen Lernstand."
    }
    Field {
        objectName: "prompt"
        visible: !root.draft.question
        first: !root.draft.question
        title: "Aufgabe"
        target: root.draft
        property: "prompt"
        onSubmitted: root.submitted()
    }
    Field {
        objectName: "answer"
        visible: !root.draft.question
        title: "Kurze Musterantwort"
        target: root.draft
        property: "answer"
        onSubmitted: root.submitted()
    }
    Note {
        visible: !root.draft.question
        text: "Groß- und Kleinschreibung spielen keine Rolle. Zahlen werden als Text verglichen."
    }
    VelariDivider {
        width: parent.width
        visible: !root.draft.question
    }
    Words {
        objectName: "unreadable"
        visible: root.draft.collection && !root.draft.templatesReadable
        text: "Die Vorlagen sind beschädigt oder brauchen eine neuere Version von Tavvel. Sie bleiben erhalten."
        color: VelariTheme.warning
    }
    VelariActionRow {
        width: parent.width
        visible: root.draft.templates.length > 0

        Templates {
            objectName: "apply"
            text: "Vorlage übernehmen"
            onPicked: name => {
                root.draft.applyTemplate(name)
                root.templateName = name
            }
        }
        Templates {
            objectName: "remove"
            text: "Vorlage entfernen …"
            onPicked: name => root.draft.removeTemplate(name)
        }
    }
    Title {
        text: "Erklärung"
    }
    Field {
        objectName: "basics"
        first: !!root.draft.question
        title: "Grundlagen"
        breaksLines: true
        target: root.draft
        property: "basics"
    }
    Field {
        objectName: "solution"
        title: "Lösungsweg · ein Schritt je Zeile"
        breaksLines: true
        target: root.draft
        property: "solution"
    }
    VelariSwitch {
        objectName: "graphic"
        width: parent.width
        text: "Zahlenstrahl"
        checked: root.draft.graphic
        onToggled: root.draft.graphic = checked
    }
    Column {
        width: parent.width
        visible: root.draft.graphic

        VelariStepper {
            objectName: "start"
            width: parent.width
            title: "Start"
            text: "Start · " + value
            value: root.draft.start
            from: 0
            to: 39
            onMoved: newValue => root.draft.start = newValue
        }
        VelariStepper {
            objectName: "end"
            width: parent.width
            title: "Ziel"
            text: "Ziel · " + value
            value: root.draft.end
            from: 1
            to: 40
            onMoved: newValue => root.draft.end = newValue
        }
        VelariStepper {
            objectName: "maximum"
            width: parent.width
            title: "Skala bis"
            text: "Skala bis " + value
            value: root.draft.maximum
            from: 1
            to: 40
            onMoved: newValue => root.draft.maximum = newValue
        }
    }
    Title {
        text: "Verständnisprobe"
    }
    Field {
        objectName: "probe"
        title: "Ähnliche Aufgabe mit neuen Werten"
        target: root.draft
        property: "probe"
        onSubmitted: root.submitted()
    }
    Field {
        objectName: "expected"
        title: "Kurze Antwort zur Probe"
        target: root.draft
        property: "expected"
        onSubmitted: root.submitted()
    }
    VelariDivider {
        width: parent.width
    }
    Field {
        objectName: "templateName"
        title: "Name der Vorlage"
        target: root
        property: "templateName"
        onSubmitted: {
            if (store.enabled)
                store.clicked()
        }
    }
    VelariActionStyle {
        id: store

        objectName: "store"
        text: "Hilfen als Vorlage speichern"
        symbol: "square.on.square"
        enabled: root.draft.reusable && root.draft.canName(root.templateName)
        onClicked: root.draft.storeTemplate(root.templateName)
    }
    Note {
        text: "Vorlagen speichern Hilfen und Probe separat. Übernommene Kopien bleiben bei späteren Änderungen erhalten."
    }
}
