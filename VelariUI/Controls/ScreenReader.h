#pragma once

/// Puts right what Qt Quick tells screen readers:
/// - A control that is just being destroyed "is shown" when it leaves a parent that was hidden, though its own part is
///   gone by then: whoever asked for its role crashed the program. It stays silent.
/// - A field's cursor moves while the field is made, before it gets the keyboard. Who hears of that takes the field for
///   known, and doesn't say it any more. Only the field that has the keyboard tells of its cursor.
/// - A panel that takes the keyboard itself says so. Qt names whoever opened it instead.
/// And what only Qt 6.4 gets wrong:
/// - Fields tell how far the format of their text reaches. Qt answers "from 0 to 0", and a screen reader of that time then
///   leaves out what a field holds, and the lines that one moves to.
/// - A control that is called otherwise while it has the keyboard is announced: Qt doesn't tell its new name.
void guideScreenReaders();
