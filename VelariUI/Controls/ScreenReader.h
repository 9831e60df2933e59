#pragma once

/// Puts right what Qt Quick tells screen readers:
/// - A control that is just being destroyed "is shown" when it leaves a parent that was hidden, though its own part is
///   gone by then: whoever asked for its role crashed the program. It stays silent.
/// - What has no window yet, like the fields of an alert that was never open, has no place that it could tell. It stays
///   silent too, or screen readers would never speak of it.
/// - A field's cursor moves while the field is made, before it gets the keyboard. Who hears of that takes the field for
///   known, and doesn't say it any more. Only the field that has the keyboard tells of its cursor.
/// - A panel that takes the keyboard itself says so. Qt names whoever opened it instead.
///
/// In Debian 12 screen readers also miss these:
/// - How far the format of a field's text reaches. Qt answers "from 0 to 0", and they leave out what the field holds, and
///   the lines that one moves to.
/// - The new name of a control that is called otherwise while it has the keyboard. It is announced.
/// In Debian 13, a heading that takes the keyboard is announced.
void guideScreenReaders();
