import QtQuick
import Tavvel
import VelariUI

// A question about a film, a series or a song: its title, typed or from a catalogue, and what is asked about it.
QuizEditor {
    id: root

    QuizCatalogController {
        id: catalog

        question: root.question
    }
    VelariWell {
        width: parent.width
        padding: VelariInset.field

        Column {
            spacing: VelariGap.regular

            QuizField {
                objectName: "catalogTitle"
                width: parent.width
                title: "Titel eingeben"
                target: catalog
                property: "title"
            }
            Flow {
                id: searches

                width: parent.width
                spacing: VelariGap.regular

                Repeater {
                    model: catalog.scopes

                    VelariActionStyle {
                        required property int modelData

                        objectName: "searchTitle"
                        width: catalog.scopes.length === 1 ? searches.width
                                                           : Math.max(implicitWidth, (searches.width - searches.spacing) / 2)
                        height: Math.max(implicitHeight, 38)
                        text: catalog.scopeTitle(modelData) + " suchen"
                        symbol: "magnifyingglass"
                        help: catalog.hint
                        onClicked: sheet.search(modelData)
                    }
                }
            }
            VelariText {
                width: parent.width
                visible: text !== ""
                text: catalog.note
                color: VelariTheme.muted
                font: VelariQuestionType.caption
                wrapMode: Text.Wrap
            }
            Flow {
                width: parent.width
                visible: catalog.hasItem
                spacing: VelariGap.section

                QuizWebLink {
                    width: Math.min(implicitWidth, parent.width)
                    text: catalog.pageTitle
                    address: catalog.page
                }
                QuizWebLink {
                    visible: address !== ""
                    text: "CC BY-SA 4.0"
                    address: catalog.pageLicense
                }
            }
            Item {
                width: parent.width
                height: role.height
                visible: catalog.asksRole

                QuizField {
                    id: role

                    objectName: "role"
                    width: cast.visible ? cast.x - VelariGap.regular : parent.width
                    title: "Name der Figur"
                    target: catalog
                    property: "role"
                }
                QuizMenu {
                    id: cast

                    // A list of its own: that of the catalogue is put together anew for each part that is looked at.
                    readonly property list<string> parts: catalog.cast
                    readonly property int count: parts.length

                    objectName: "cast"
                    anchors.right: parent.right
                    anchors.verticalCenter: parent.verticalCenter
                    visible: count > 0
                    label: "Besetzung"
                    values: Array.from({ length: count }, (_, i) => i)
                    selected: -1
                    title: i => parts[i] ?? "Besetzung"
                    onSelect: i => catalog.chooseCredit(i)
                }
            }
            VelariText {
                objectName: "roleProblem"
                width: parent.width
                visible: catalog.asksRole && text !== ""
                text: catalog.roleProblem
                color: VelariTheme.warning
                font: VelariQuestionType.detail
                wrapMode: Text.Wrap
            }
            VelariActionStyle {
                objectName: "takeTitle"
                visible: catalog.titleOffered
                text: "Titel als Lösung übernehmen"
                onClicked: catalog.takeTitle()
            }
        }
    }
    Loader {
        width: parent.width
        visible: active
        active: catalog.hasClip
        sourceComponent: QuizMediaFields {
            question: root.question
            video: catalog.video
        }
    }
    QuizAction {
        objectName: "takeFileSolution"
        visible: catalog.fileSolution !== ""
        text: "Aus Dateidaten übernehmen: " + catalog.fileSolution
        onClicked: catalog.takeFileSolution()
    }
    Loader {
        width: parent.width
        visible: active
        active: catalog.hasPictures
        sourceComponent: QuizFourPictures {
            question: root.question
            compact: root.compact
        }
    }
    Loader {
        width: parent.width
        sourceComponent: catalog.numeric ? number : answer
    }
    VelariActionStyle {
        objectName: "suggestChoices"
        visible: catalog.offersChoices
        text: "Leere Antworten ergänzen"
        symbol: "wand.and.stars"
        enabled: catalog.lacksChoices
        onClicked: catalog.suggestChoices()
    }
    Loader {
        id: sheet

        property int scope

        function search(where: int): void {
            scope = where
            active = true
            item.open()
        }

        active: false
        sourceComponent: QuizCatalogSearch {
            title: `${catalog.scopeTitle(sheet.scope)} suchen · ${catalog.provider(sheet.scope)}`
            placeholder: "Titel"
            attribution: catalog.attribution(sheet.scope)
            license: catalog.license(sheet.scope)
            search: QuizTitleSearch {
                question: root.question
                scope: sheet.scope
            }
            Component.onCompleted: search.query = catalog.title
            onClosed: sheet.active = false
        }
    }

    Component {
        id: number

        QuizAbsoluteEstimate {
            question: root.question
            unit: catalog.unit
            value: catalog.value
            tolerance: catalog.tolerance
            onValueEdited: value => catalog.value = value
            onToleranceMoved: tolerance => catalog.tolerance = tolerance
        }
    }
    Component {
        id: answer

        QuizAnswerFields {
            question: root.question
            compact: root.compact
            label: catalog.label
        }
    }
}
