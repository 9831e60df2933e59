"""Questions of "Interaktiv", as a teacher writes and tries them."""

LESSONS = {}
