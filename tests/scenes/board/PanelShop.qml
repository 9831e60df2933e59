import QtQuick
import Samples
import Tavvel
import VelariUI

// The rules of a joker shop with this offer.
Rectangle {
    id: scene

    property string offer: "include"

    color: VelariTheme.base

    SampleSession {
        id: sample

        offer: scene.offer
    }
    CreatorShopSettings {
        id: panel

        parent: scene
        y: 12
        session: sample.session
        route: sample.route
        visible: true
    }
}
