"""Questions of "Logik", as a teacher writes and tries them."""

LESSONS = {}
