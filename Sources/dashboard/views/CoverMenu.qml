import QtQuick
import VelariUI
import Tavvel

// Chooses the cover of a project: one of the studio's, the project's own, or another picture.
VelariMenu {
    id: root

    required property DashboardActions actions
    required property var project // a DashboardProject

    readonly property bool hidesOwn: project.customCover.toString() !== "" && project.customCover.toString() !== project.image.toString()

    title: "Cover"

    Repeater {
        model: root.actions.covers

        VelariMenuItem {
            required property var modelData // a DashboardCoverEntry

            objectName: "cover " + modelData.name
            text: modelData.title
            checkable: true
            checked: modelData.url.toString() === root.project.image.toString()
            onTriggered: root.actions.chooseCover(modelData.name, root.project.id)
        }
    }
    VelariMenuSeparator {}
    VelariMenuItem {
        visible: root.hidesOwn
        height: visible ? implicitHeight : 0
        text: "Eigenes Cover wiederherstellen"
        symbol: "photo"
        onTriggered: root.actions.restoreCover(root.project.id)
    }
    VelariMenuItem {
        objectName: "ownCover"
        text: "Eigenes Bild …"
        symbol: "photo"
        onTriggered: root.actions.pictureWanted(root.project.id)
    }
}
