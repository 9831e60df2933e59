import QtQuick
import VelariUI
import Tavvel

// A widget in the catalogue: what it looks like, what it is for, and whether the board has it already.
VelariPlainButton {
    id: root

    required property widgetOffer offer
    required property WidgetBrowserController browser

    readonly property color tint: VelariTheme.inks[offer.color]

    objectName: "add " + offer.id
    implicitHeight: content.height + 2 * VelariInset.label
    padding: VelariInset.label
    radius: VelariTheme.radius
    enabled: !offer.present
    text: offer.title + (offer.present ? " bereits vorhanden" : " hinzufügen")
    help: offer.present ? "Bereits auf dem Dashboard" : offer.detail
    onClicked: browser.add(offer.id)

    component Line: Text {
        textFormat: Text.PlainText
        color: VelariTheme.text
    }

    background: VelariGlassPlate {
        highlighted: root.hovered && root.enabled
    }
    contentItem: Item {
        Column {
            id: content

            width: parent.width
            spacing: VelariGap.control

            VelariClip {
                width: parent.width
                height: VelariSize.galleryPreview
                radius: VelariRadius.icon

                WidgetSample {
                    anchors.fill: parent
                    offer: root.offer
                    browser: root.browser
                }
            }
            Column {
                x: VelariInset.compact
                width: parent.width - 2 * x
                bottomPadding: VelariInset.compact
                spacing: VelariGap.inlineGap

                Item {
                    width: parent.width
                    height: Math.max(title.height, mark.height)

                    Line {
                        id: title

                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width - mark.width - VelariGap.compact
                        text: root.offer.title
                        font: VelariTypography.heading
                        elide: Text.ElideRight
                    }
                    VelariIcon {
                        id: mark

                        anchors.right: parent.right
                        symbol: root.offer.present ? "checkmark.circle.fill" : "plus.circle.fill"
                        font: VelariTypography.page
                        color: root.offer.present ? VelariTheme.muted : VelariTheme.action
                    }
                }
                Line {
                    width: parent.width
                    height: Math.max(34, implicitHeight)
                    text: root.offer.detail
                    color: VelariTheme.muted
                    font: VelariTypography.detail
                    wrapMode: Text.Wrap
                }
                Item {
                    width: parent.width
                    height: group.height

                    Line {
                        id: group

                        text: root.offer.group
                        color: root.tint
                        font: VelariTypography.caption
                    }
                    Line {
                        anchors.right: parent.right
                        text: root.offer.present ? "Hinzugefügt" : root.offer.size
                        color: root.tint
                        font: VelariTypography.caption
                    }
                }
            }
        }
    }
}
