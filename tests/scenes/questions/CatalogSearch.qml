import QtQuick
import Samples
import Tavvel
import VelariUI

// The search of a public catalogue, before anything was asked.
Rectangle {
    id: scene

    property string query: "Der Fluss"

    color: VelariTheme.questionBody

    SampleQuestion {
        id: sample

        sample: "Szene erkennen"
    }
    QuizCatalogSearch {
        title: "Film suchen · Wikidata"
        placeholder: "Titel"
        attribution: "Wikidata · CC0"
        license: "https://www.wikidata.org/wiki/Wikidata:Data_access"
        visible: true
        search: QuizTitleSearch {
            question: sample
            query: scene.query
        }
    }
}
