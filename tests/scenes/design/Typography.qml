import QtQuick
import VelariUI

// The fonts by their roles, with figures that show which digits stand in columns.
Rectangle {
    id: root

    readonly property var roles: ("display channelTitle title rating questionLargeLabel questionLargeHeading catalogTitle wheelValue " +
        "page pageLabel pageTitle pageEmphasis questionTitle section sectionLabel sectionTitle " +
        "sectionEmphasis elementSymbol sectionMetric cipherPrompt cipherCandidate heading headingMetric body " +
        "label primaryAction numericInput questionCompact questionPreview detail detailLabel action " +
        "detailEmphasis metric score caption captionLabel captionEmphasis markerNumber captionMetric code " +
        "zoomValue wordmark finePrint fineMetric portraitOverflow coverMode coverArrow collapseSymbol " +
        "widgetPreviewValue toolSymbol galleryTitle providerMark themeCheck floorSymbol rosterHeadingCompact " +
        "galleryHeading projectSymbol rosterHeading moduleHeading coverShallow moduleHeadingLarge " +
        "widgetPreviewSymbol widgetValueCompact greetingCompact coverCompact modeSymbol learningProgress " +
        "profileScore widgetValue greeting timerValue").split(" ")

    color: VelariTheme.base

    Flow {
        anchors.fill: parent
        anchors.margins: 16
        flow: Flow.TopToBottom
        spacing: 3

        Repeater {
            model: root.roles

            Row {
                id: entry

                required property string modelData

                spacing: 8

                Text {
                    width: 130
                    anchors.verticalCenter: parent.verticalCenter
                    text: entry.modelData
                    color: VelariTheme.muted
                    font: VelariTypography.finePrint
                }
                Text {
                    width: 230
                    text: "Größe 1171,8 ß"
                    color: VelariTheme.text
                    font: VelariTypography[entry.modelData]
                    elide: Text.ElideRight
                }
            }
        }
    }
}
