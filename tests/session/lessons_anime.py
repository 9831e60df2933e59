"""Questions of "Anime & Manga", as a teacher writes and tries them."""

LESSONS = {}
