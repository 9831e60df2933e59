import QtQuick
import QtQuick.Templates as T
import Tavvel
import VelariUI

// The rules of the joker shop on one route. They are changed on a copy, which the project takes over with
// "Übernehmen"; every other way to close the panel drops it.
//     CreatorShopSettings { id: shop; parent: marker; session: …; route: … }   and   shop.open()
RulesPanel {
    id: control

    property alias session: shop.session // the open project
    property alias route: shop.route

    readonly property bool includes: shop.offer === "include"
    readonly property bool draws: shop.offer === "random"
    readonly property string problem: { // why the rules can't be taken over
        if (shop.valid)
            return ""
        return includes ? "Mindestens einen Joker wählen." : "Mindestens einen Joker zulassen."
    }

    function takeOver() {
        if (!shop.valid)
            return
        shop.apply()
        close()
    }

    spacing: VelariGap.settings
    onAboutToShow: shop.begin()
    onAccepted: takeOver()
    onProblemChanged: if (problem) Surroundings.announce(problem)

    ShopRulesController {
        id: shop
    }

    component Choice: Item { // a picker with its title beside it
        property alias title: caption.text
        property alias values: picker.values
        property alias selected: picker.selected
        property alias names: picker.title
        property alias pickerName: picker.objectName

        signal select(string value)

        width: VelariSize.rulesWidth
        height: Math.max(caption.height, picker.height)

        Text {
            id: caption

            anchors.verticalCenter: parent.verticalCenter
            color: VelariTheme.text
            font: VelariTypography.body
        }
        VelariPicker {
            id: picker

            anchors.right: parent.right
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, parent.width - caption.width - VelariGap.regular)
            label: caption.text
            onSelect: value => parent.select(value)
        }
    }
    component JokerList: Column {
        topPadding: control.draws ? VelariGap.caption : 0 // below the heading that unfolds it
        width: VelariSize.rulesWidth
        spacing: VelariGap.regular

        VelariSearchField {
            objectName: "search"
            width: parent.width
            placeholderText: "Joker suchen"
            font: VelariTypography.detail
            text: shop.search
            onTextChanged: shop.search = text
        }
        ListView {
            id: jokers

            readonly property real edge: VelariInset.focusOutset // so that the ring around a box isn't cut

            x: -edge
            width: parent.width + edge
            height: VelariSize.shopList
            spacing: VelariGap.regular
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            cacheBuffer: 10000 // little by little all are made, so that the keyboard reaches each
            model: shop.jokers
            delegate: VelariCheckBox {
                required property var modelData
                required property int index

                objectName: modelData.id
                width: jokers.width - 12
                leftPadding: jokers.edge
                text: modelData.title
                font: VelariTypography.detail
                onToggled: shop.setListed(modelData.id, checked)
                onActiveFocusChanged: {
                    if (activeFocus)
                        jokers.positionViewAtIndex(index, ListView.Contain)
                }

                Binding on checked {
                    value: shop.jokerIDs.includes(modelData.id)
                }
            }

            T.ScrollBar.vertical: VelariScrollBar {}

            VelariText {
                x: jokers.edge
                visible: jokers.count === 0
                text: "Keine Treffer"
                color: VelariTheme.muted
                font: VelariTypography.detail

                VelariNews.text: text
            }
        }
        VelariText {
            objectName: "status"
            width: parent.width
            text: control.problem || shop.jokerIDs.length + (control.includes ? " ausgewählt" : " ausgeschlossen")
            color: shop.valid ? VelariTheme.muted : VelariTheme.danger
            font: VelariTypography.detail
            wrapMode: Text.Wrap
        }
    }

    RulesPanel.Title {
        text: "Joker-Shop"
        symbol: "storefront"
        font: VelariTypography.sectionTitle
    }
    Choice {
        title: "Angebot"
        pickerName: "offer"
        values: shop.offers
        selected: shop.offer
        names: value => shop.offerTitle(value)
        onSelect: value => shop.offer = value
    }
    RulesPanel.Note {
        visible: shop.offer === "standard"
        text: "Der Spielserver wählt passende Joker aus."
    }
    VelariStepper {
        objectName: "count"
        width: VelariSize.rulesWidth
        visible: control.draws
        title: "Zufällige Joker, höchstens"
        text: "Bis zu %1 zufällige Joker".arg(value)
        value: shop.randomCount
        from: 1
        to: shop.highestCount
        onMoved: newValue => shop.randomCount = newValue
    }
    VelariDisclosure {
        objectName: "excluded"
        width: VelariSize.rulesWidth
        visible: control.draws
        text: "Joker ausschließen (%1)".arg(shop.jokerIDs.length)
        onVisibleChanged: expanded = false

        Loader {
            active: control.draws
            sourceComponent: list
        }
    }
    Loader {
        active: !control.draws && shop.offer !== "standard"
        visible: active
        sourceComponent: list
    }
    Component {
        id: list

        JokerList {}
    }
    VelariDivider {
        width: VelariSize.rulesWidth
    }
    Choice {
        title: "Preisniveau"
        pickerName: "price"
        values: shop.prices
        selected: shop.price
        names: value => shop.priceTitle(value)
        onSelect: value => shop.price = value
    }
    RulesPanel.Note {
        text: "Verfügbarkeit und Coin-Preise legt später der Spielserver fest."
        font: VelariTypography.caption
    }
    Item {
        width: VelariSize.rulesWidth
        height: take.height

        VelariActionStyle {
            objectName: "cancel"
            text: "Abbrechen"
            ink: VelariTheme.text
            onClicked: control.close()
        }
        VelariActionStyle {
            id: take

            objectName: "take"
            anchors.right: parent.right
            text: "Übernehmen"
            enabled: shop.valid
            onClicked: control.takeOver()
        }
    }
}
