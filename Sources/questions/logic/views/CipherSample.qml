import QtQuick
import Tavvel
import VelariUI

// A cipher or an anagram as players see it.
VelariWell {
    id: root

    required property QuizCipherController cipher

    padding: VelariInset.field

    contentItem: Column {
        spacing: VelariGap.compact

        VelariLabel {
            objectName: "cipherName"
            width: parent.width
            text: root.cipher.heading
            symbol: root.cipher.anagram ? "shuffle" : "lock"
            color: VelariTheme.muted
            font: VelariQuestionType.detail
        }
        TextEdit { // its text can be copied
            objectName: "puzzle"
            width: parent.width
            text: root.cipher.puzzle
            textFormat: TextEdit.PlainText
            color: VelariTheme.text
            selectionColor: VelariTheme.action
            selectedTextColor: VelariTheme.base
            font: root.cipher.anagram ? VelariTypography.cipherPrompt : VelariTypography.cipherText
            readOnly: true
            selectByMouse: true
            wrapMode: TextEdit.Wrap
        }
    }
}
