import QtQuick
import VelariUI
import Tavvel

// The project that stands out, over its cover. Without a project it invites to begin one.
Item {
    id: root

    required property DashboardActions actions
    property bool arranging: false // it is moved about, and needs no buttons
    property real making: 0 // room of theirs for what comes instead

    readonly property DashboardState dashboard: actions.dashboard
    readonly property var project: dashboard.featured // a DashboardProject
    readonly property bool empty: place === 0
    readonly property int place: projects.count > 0 ? root.actions.place(project.id) : 0
    readonly property bool narrow: width < 650
    readonly property bool dated: width >= 650 * Math.max(Surroundings.textScale, 1) // else the day would lie on the cover
    readonly property bool shallow: height < 300
    readonly property real inset: narrow ? VelariInset.section : VelariInset.wide
    readonly property var mode: StudioModes.all.find(mode => mode.name === project.modeName)

    implicitHeight: content.height

    DashboardProjects {
        id: projects

        dashboard: root.dashboard
    }

    VelariClip {
        id: frame

        anchors.fill: parent
        cuts: !artwork.rounded || root.narrow // where the fade reaches into the corners

        ProjectPicture {
            id: artwork

            x: root.narrow ? 0 : beside.width - frame.radius // its corners lie below what stands beside it
            width: parent.width - x
            height: parent.height
            dashboard: root.dashboard
            url: !root.dashboard.loaded ? "" : root.empty ? root.actions.covers[0].url : root.project.image
            fallback: root.project.fallbackImage
            radius: frame.radius
            covered: true
            // As many as are seen, in steps: a larger window doesn't ask for another picture at each of its points.
            pixels: Math.min(2048, 512 * Math.ceil(Math.max(width, 2 * height) * Screen.devicePixelRatio / 512 - 0.1))

            DashboardFade {
                anchors.bottom: parent.bottom
                x: root.narrow ? 0 : frame.radius
                width: (parent.width - x) * (root.narrow ? 1 : 0.68)
                height: parent.height * (root.narrow ? 0.85 : 1)
                upwards: root.narrow
            }
        }
        Item {
            id: beside

            width: Math.round(0.19 * parent.width)
            height: parent.height
            visible: !root.narrow
            clip: true // it ends where the fade begins: one over the other would show as a stripe while the page comes

            VelariPlate {
                width: parent.width + 2 * radius
                height: parent.height
                radius: frame.radius
                color: VelariTheme.base
            }
        }
    }

    component Paging: Row {
        visible: projects.count > 1 && !root.empty
        spacing: VelariGap.regular

        VelariPlate {
            anchors.verticalCenter: parent.verticalCenter
            width: number.width + 20
            height: VelariSize.coverLabel
            radius: height / 2
            color: Qt.alpha(VelariTheme.base, VelariAlpha.coverCaption)

            VelariText {
                id: number

                objectName: "place"
                anchors.centerIn: parent
                text: root.place + " / " + projects.count
                color: VelariTheme.text
                font: VelariTypography.digits(VelariTypography.detailLabel)

                Accessible.name: "Projekt " + root.place + " von " + projects.count
            }
        }
        DashboardArrows {
            onStep: by => root.actions.featureNext(by)
        }
    }

    Paging {
        anchors.right: parent.right
        anchors.rightMargin: root.inset
        y: VelariInset.section
        visible: root.narrow && projects.count > 1 && !root.empty && !root.arranging
    }
    Column {
        id: content

        readonly property real space: root.shallow ? 8 : root.narrow ? 72 : 24

        x: root.inset
        anchors.bottom: parent.bottom
        width: parent.width - 2 * x
        topPadding: space
        bottomPadding: root.shallow ? 12 : 28

        Row {
            visible: !root.empty
            spacing: VelariGap.regular

            VelariIcon {
                anchors.verticalCenter: parent.verticalCenter
                symbol: root.mode?.symbol ?? ""
                font: VelariTypography.coverMode
                color: name.color
            }
            Text {
                id: name

                text: root.project.modeName.toUpperCase()
                color: VelariTheme.inks[root.mode?.color ?? 0]
                font: VelariTypography.coverMode
            }
        }
        Text {
            readonly property string title: root.empty ? "Dein erster Tower" : root.project.title

            objectName: "featured"
            width: root.narrow || root.shallow ? parent.width : 0.54 * root.width
            topPadding: VelariGap.row
            text: VelariTextWidth.parted(title, font, width)
            textFormat: Text.PlainText
            color: VelariTheme.text
            font: root.shallow ? VelariTypography.coverShallow
                 : root.narrow ? VelariTypography.coverCompact : VelariTypography.coverTitle(root.width)
            wrapMode: Text.Wrap
            maximumLineCount: 3
            elide: Text.ElideRight

            Accessible.role: Accessible.Heading
            Accessible.name: title
        }
        VelariText {
            width: parent.width
            visible: !root.empty
            topPadding: VelariGap.control
            text: "Entwurf   ·   " + root.project.detail
                  + (root.dated ? "   ·   " + Days.since(root.project.modified) : "")
            color: VelariTheme.muted
            font: VelariTypography.digits(VelariTypography.label)
            elide: Text.ElideRight

            Accessible.name: root.project.modeName + "   ·   " + text
        }
        Item {
            width: parent.width
            height: Math.round((buttons.y + buttons.height) * (1 - root.making))
            visible: root.making < 1
            opacity: 1 - root.making

            Row {
                id: buttons

                y: root.shallow ? 10 : 24
                spacing: VelariGap.group

                VelariPrimaryStyle {
                    objectName: "open"
                    text: root.empty ? "Loslegen" : "Weiterarbeiten"
                    symbol: root.empty ? "plus" : "pencil"
                    onHoveredChanged: root.actions.projectNear()
                    onClicked: {
                        if (root.empty)
                            root.actions.newProjectWanted()
                        else
                            root.actions.projectWanted(root.project.id)
                    }
                }
                VelariPlainButton {
                    id: cover

                    objectName: "cover menu"
                    visible: !root.empty
                    implicitWidth: VelariSize.coverPrimary
                    implicitHeight: VelariSize.coverPrimary
                    radius: width / 2
                    text: "Cover ändern"
                    symbol: "photo"
                    iconOnly: true
                    background: VelariGlassPlate {
                        radius: Infinity
                        highlighted: cover.hovered
                    }
                    onClicked: {
                        covers.active = true
                        covers.item.open()
                    }

                    Loader {
                        id: covers

                        active: false
                        sourceComponent: CoverMenu {
                            parent: cover
                            actions: root.actions
                            project: root.project
                        }
                    }
                }
            }
            Paging {
                anchors.right: parent.right
                anchors.verticalCenter: buttons.verticalCenter
                visible: !root.narrow && projects.count > 1 && !root.empty
            }
        }
    }
}
