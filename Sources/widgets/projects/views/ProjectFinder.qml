import QtQuick
import Tavvel
import VelariUI

// Finds projects by their titles and modes.
Column {
    id: root

    required property DashboardActions actions
    required property Flickable page // that scrolls

    spacing: VelariGap.group

    VelariSearchField {
        id: search

        objectName: "find project"
        width: parent.width
        placeholderText: "Projektname"
    }
    Item {
        width: parent.width
        height: modes.height

        VelariPicker {
            id: modes

            property string mode // by its name; none for all

            objectName: "find mode"
            values: [""].concat(StudioModes.all.map(mode => mode.name))
            selected: mode
            title: mode => mode === "" ? "Alle Modi" : mode
            label: "Modus"
            onSelect: mode => modes.mode = mode
        }
        VelariText {
            objectName: "hits"
            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            text: found.count + " Treffer"
            color: VelariTheme.muted
            font: VelariTypography.digits(VelariTypography.caption)
        }
    }
    VelariActionStyle {
        objectName: "reset search"
        visible: found.count === 0
        text: "Filter zurücksetzen"
        onClicked: {
            search.clear()
            modes.mode = ""
            search.forceActiveFocus()
        }
    }
    ProjectRows {
        id: rows

        width: parent.width
        page: root.page
        actions: root.actions
        rowHeight: Math.round(VelariSize.projectHeight * Math.max(Surroundings.textScale, 1)) + VelariGap.control
        model: DashboardProjects {
            id: found

            dashboard: root.actions.dashboard
            query: search.text.trim()
            roughly: true
            mode: modes.mode
        }
        delegate: ProjectLine {
            required property int index

            width: rows.width
            height: rows.rowHeight
            actions: root.actions
            focusPolicy: index === rows.current ? Qt.TabFocus : Qt.NoFocus
        }
    }
}
