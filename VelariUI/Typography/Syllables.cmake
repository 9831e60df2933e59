# Embeds the patterns by which long German words are parted: ":/VelariUI/syllables". Not packed, they take no memory until
# one is looked up.
find_file(SYLLABLES hyphen.den PATHS /usr/share/groff/current/tmac REQUIRED)
set(syllables ${CMAKE_CURRENT_BINARY_DIR}/syllables)
add_custom_command(OUTPUT ${syllables} DEPENDS ${CMAKE_CURRENT_LIST_DIR}/cut-syllables
    COMMAND ${CMAKE_CURRENT_LIST_DIR}/cut-syllables ${SYLLABLES} ${syllables} VERBATIM)
set_source_files_properties(${syllables} PROPERTIES QT_RESOURCE_ALIAS syllables)
qt_add_resources(velari-ui velari_syllables PREFIX /VelariUI FILES ${syllables} OPTIONS --no-compress)
