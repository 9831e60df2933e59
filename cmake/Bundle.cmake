# The program as it is passed on: a folder that holds all it needs beside the system's libraries. The build makes it, and
# the studio runs from it.
set(BUNDLE ${CMAKE_BINARY_DIR}/Tavvel.app/Contents)
math(EXPR BUILD_NUMBER "${PROJECT_VERSION_MAJOR} * 10000 + ${PROJECT_VERSION_MINOR} * 100 + ${PROJECT_VERSION_PATCH}")
configure_file(cmake/Info.plist.in ${BUNDLE}/Info.plist @ONLY)
file(MAKE_DIRECTORY ${BUNDLE}/Resources)
set_target_properties(BrindorEditor PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${BUNDLE}/Linux)
set_target_properties(BrindorRealtime PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${BUNDLE}/Helpers)
add_custom_target(Tavvel.app DEPENDS BrindorEditor BrindorRealtime)
