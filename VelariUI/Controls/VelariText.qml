import QtQuick

// A text that screen readers read as well. What the control around it already tells them is a plain `Text`.
Text {
    textFormat: Text.PlainText

    Accessible.role: Accessible.StaticText
    Accessible.name: text
}
