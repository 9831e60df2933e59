import QtQuick
import VelariUI
import Tavvel

// Who is to get access to a project: the first few, and how many more there are.
Row {
    id: root

    required property SharingPlan plan
    property int limit: 3 // how many are shown

    readonly property int more: plan.count - Math.min(plan.count, Math.max(limit, 0))

    visible: plan.count > 0
    spacing: -VelariGap.recipientOverlap

    Accessible.role: Accessible.StaticText
    Accessible.name: "Vorgemerkte Freigaben: " + Numbers.count(plan.count)

    component Ring: VelariPlate { // sets each apart from the one below it
        z: -1
        anchors.fill: parent
        anchors.margins: -VelariInset.avatarOutset
        radius: width / 2
        color: VelariTheme.base
    }

    Repeater {
        model: root.plan

        Item {
            id: place

            required property int index
            required property var person

            width: 32
            height: 32
            visible: index < root.limit

            Ring {}
            CollaboratorPortrait {
                person: place.person
            }
        }
    }
    Item {
        width: 32
        height: 32
        visible: root.more > 0

        Ring {}
        VelariPlate {
            anchors.fill: parent
            radius: width / 2
            color: VelariTheme.opaqueGlass
        }
        Text {
            anchors.centerIn: parent
            width: VelariSize.recipient
            text: "+" + root.more
            color: VelariTheme.text
            font: VelariTypography.portraitOverflow
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 8
            horizontalAlignment: Text.AlignHCenter
        }
        VelariGlassRim {
            anchors.fill: parent
            radius: Infinity
        }
    }
}
