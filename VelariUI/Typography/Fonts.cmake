# Embeds the cuts of Inter and JetBrains Mono that VelariTypography uses: ":/VelariUI/fonts/Text-Medium".
find_path(INTER Inter-Regular.otf PATHS /usr/share/fonts/opentype/inter REQUIRED)
find_path(JETBRAINS_MONO JetBrainsMono-Regular.ttf PATHS /usr/share/fonts/truetype/jetbrains-mono REQUIRED)

function(velari_cut_font NAME FAMILY SOURCE)
    set(font ${CMAKE_CURRENT_BINARY_DIR}/fonts/${NAME})
    add_custom_command(OUTPUT ${font} DEPENDS ${CMAKE_CURRENT_FUNCTION_LIST_DIR}/cut-font
        COMMAND ${CMAKE_CURRENT_FUNCTION_LIST_DIR}/cut-font ${SOURCE} ${font} ${FAMILY} ${ARGN} VERBATIM)
    set_source_files_properties(${font} PROPERTIES QT_RESOURCE_ALIAS ${NAME})
    set(FONTS ${FONTS} ${font} PARENT_SCOPE)
endfunction()

file(MAKE_DIRECTORY ${CMAKE_CURRENT_BINARY_DIR}/fonts)
foreach(style Regular Medium SemiBold Bold)
    velari_cut_font(Text-${style} "Velari Text" ${INTER}/Inter-${style}.otf)
    velari_cut_font(Display-${style} "Velari Display" ${INTER}/InterDisplay-${style}.otf)
    velari_cut_font(Digits-${style} "Velari Digits" ${INTER}/Inter-${style}.otf digits)
endforeach()
foreach(style Regular Medium SemiBold)
    velari_cut_font(Mono-${style} "Velari Mono" ${JETBRAINS_MONO}/JetBrainsMono-${style}.ttf)
endforeach()
qt_add_resources(velari-ui velari_fonts PREFIX /VelariUI/fonts FILES ${FONTS})
