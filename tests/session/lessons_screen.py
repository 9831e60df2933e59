"""Questions of "Film & Serien", as a teacher writes and tries them."""

LESSONS = {}
