import QtQuick
import QtQuick.Layouts
import Tavvel
import VelariUI

// The private notes of an account: a study desk, or folders beside the open page. Whoever shows them listens to `closed`
// and `sketchWanted` of the notebook.
FocusScope {
    id: root

    required property NotebookWorkspace notebook
    property Component practice // what there is to practise on the desk

    Component.onCompleted: forceActiveFocus()

    Loader {
        anchors.fill: parent
        focus: true
        enabled: !root.notebook.closing
        sourceComponent: root.notebook.desk ? desk : folders
    }
    Component {
        id: desk

        StudyDesk {
            focus: true
            notebook: root.notebook
            practice: root.practice
        }
    }
    Component {
        id: folders

        NotebookFolders {
            focus: true
            notebook: root.notebook
        }
    }
    VelariAlert {
        objectName: "naming"
        title: "Neuer Lernordner"
        confirm: "Anlegen"
        confirmEnabled: root.notebook.nameFits
        visible: root.notebook.naming
        fields: VelariTextField {
            objectName: "folderName"
            Layout.fillWidth: true
            focus: true
            placeholderText: "Fach"
            text: root.notebook.name
            onTextEdited: root.notebook.name = text
        }
        onConfirmed: root.notebook.createFolder()
        onCancelled: root.notebook.cancelNaming()
    }
}
