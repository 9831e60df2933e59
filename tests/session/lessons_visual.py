"""Questions of "Visuell", as a teacher writes and tries them."""

LESSONS = {}
