"""Questions of "Musik", as a teacher writes and tries them."""

LESSONS = {}
