# The program as it is passed on: a folder that holds all it needs beside the system's libraries. The build makes it, and
# the studio runs from it.
set(BUNDLE ${CMAKE_BINARY_DIR}/Tavvel.app/Contents)
math(EXPR BUILD_NUMBER "${PROJECT_VERSION_MAJOR} * 10000 + ${PROJECT_VERSION_MINOR} * 100 + ${PROJECT_VERSION_PATCH}")
configure_file(cmake/Info.plist.in ${BUNDLE}/Info.plist @ONLY)
set_target_properties(BrindorEditor PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${BUNDLE}/Linux BUILD_RPATH "$ORIGIN")
set_target_properties(chemistry-bridge picture-bridge PROPERTIES LIBRARY_OUTPUT_DIRECTORY ${BUNDLE}/Linux)
add_dependencies(BrindorEditor chemistry-bridge picture-bridge) # it loads them when it needs them
set_target_properties(BrindorRealtime PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${BUNDLE}/Helpers)
foreach(resource Tavvel.desktop Tavvel.svg)
    configure_file(Sources/app/installation/resources/${resource} ${BUNDLE}/Resources/${resource} COPYONLY)
    list(APPEND BUNDLE_FILES ${BUNDLE}/Resources/${resource})
endforeach()
# Not every desktop can draw emojis.
find_file(EMOJI_FONT NotoColorEmoji.ttf PATHS /usr/share/fonts/truetype/noto REQUIRED)
add_custom_command(OUTPUT ${BUNDLE}/Resources/Emojis.ttf DEPENDS VelariUI/Typography/cut-emojis
    COMMAND ${PROJECT_SOURCE_DIR}/VelariUI/Typography/cut-emojis ${EMOJI_FONT} ${BUNDLE}/Resources/Emojis.ttf "Velari Emojis"
    VERBATIM)
list(APPEND BUNDLE_FILES ${BUNDLE}/Resources/Emojis.ttf)
add_custom_target(emoji-font DEPENDS ${BUNDLE}/Resources/Emojis.ttf)

# A release is signed by hand, with a key that stays with its owner. Any other build signs itself, so that it can be
# installed too.
if(DEVELOPER_KEY)
    add_custom_command(OUTPUT ${BUNDLE}/Signature
        COMMAND ${PROJECT_SOURCE_DIR}/tools/sign ${CMAKE_BINARY_DIR}/Tavvel.app ${DEVELOPER_KEY}
        DEPENDS BrindorEditor BrindorRealtime chemistry-bridge picture-bridge ${BUNDLE}/Info.plist ${BUNDLE_FILES}
            tools/sign tools/list-files ${DEVELOPER_KEY}
        COMMENT "Signing Tavvel.app")
    add_custom_target(Tavvel.app ALL DEPENDS ${BUNDLE}/Signature)
else()
    add_custom_target(Tavvel.app DEPENDS BrindorEditor BrindorRealtime ${BUNDLE_FILES})
endif()
