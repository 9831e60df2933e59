import QtQuick

// Shows the rows of a list that people shorten, each of them a FocusScope. When the row that has the keyboard goes, whoever
// took it away, its neighbour gets it, in the field that it names `first` if it has such a one:
//     VelariRowRepeater { model: pairs; FocusScope { … } }
Repeater {
    property Item last // gets the keyboard when no row is left

    onItemRemoved: (index, item) => {
        const next = itemAt(index) ?? itemAt(index - 1) ?? last
        if (item.activeFocus && next)
            (next.first ?? next).forceActiveFocus(Qt.TabFocusReason) // not where it last was: that may remove the next row
    }
}
