"""Questions of "Audio & Video", as a teacher writes and tries them."""

LESSONS = {}
