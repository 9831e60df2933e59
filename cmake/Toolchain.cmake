# What every target is compiled and linked with.

# Checkouts of the same code share what the cache holds, precompiled headers too. These are so large that hashing them
# would take longer than all else for a file that is in the cache, so CMakePresets.json has it remember their hashes.
find_program(CCACHE ccache)
if(CCACHE)
    set(launcher ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
    set(CMAKE_C_COMPILER_LAUNCHER ${launcher})
    set(CMAKE_CXX_COMPILER_LAUNCHER ${launcher})
    add_compile_options($<$<COMPILE_LANG_AND_ID:CXX,GNU>:-fpch-preprocess>)
endif()

# Mold is the quickest linker. The usual one lays apart what rarely runs, so that a release takes 2 MB less memory. It also
# leaves out what nobody calls, and tells in less room what has to be adapted at each start.
find_program(MOLD mold)
if(MOLD AND CMAKE_BUILD_TYPE STREQUAL Debug)
    add_link_options(-fuse-ld=mold)
else()
    add_link_options(-Wl,--gc-sections -Wl,-z,pack-relative-relocs)
endif()

# A case that is missing in a `switch` is an error, so whoever adds a kind is led to all places that have to know it.
# GCC 12 takes the value of an empty std::optional for one that is used uninitialised whenever its owner moves.
add_compile_options(-Wall -Wextra -Werror=switch $<$<COMPILE_LANGUAGE:CXX>:-Wno-missing-field-initializers>
    $<$<COMPILE_LANG_AND_ID:CXX,GNU>:-Wno-maybe-uninitialized>)

# A release compiles the files of each folder at once (CMakePresets.json), which halves its time. GCC then takes the types
# that one of them has for itself for some that others see.
if(CMAKE_UNITY_BUILD)
    add_compile_options($<$<COMPILE_LANG_AND_ID:CXX,GNU>:-Wno-subobject-linkage>)
endif()
function(tavvel_by_folders TARGET)
    set_target_properties(${TARGET} PROPERTIES UNITY_BUILD_MODE GROUP)
    get_target_property(sources ${TARGET} SOURCES)
    list(FILTER sources INCLUDE REGEX "[.]cpp$")
    foreach(file IN LISTS sources)
        get_filename_component(folder ${file} DIRECTORY)
        string(MAKE_C_IDENTIFIER "${TARGET}/${folder}" group)
        set_source_files_properties(${file} PROPERTIES UNITY_GROUP ${group})
    endforeach()
endfunction()

if(TAVVEL_SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()

# A file belongs to a target by lying in its folder: the sources of DIR, without those of the folders named
# after it.
function(tavvel_sources OUT DIR)
    file(GLOB_RECURSE found CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${DIR}/*.cpp ${DIR}/*.c ${DIR}/*.h)
    foreach(excluded IN LISTS ARGN)
        list(FILTER found EXCLUDE REGEX "${excluded}")
    endforeach()
    set(${OUT} ${found} PARENT_SCOPE)
endfunction()

# Automoc looks for new classes only when a file that it knows has changed. So every new header has it look again.
file(GLOB_RECURSE headers CONFIGURE_DEPENDS Sources/*.h VelariUI/*.h tests/*.h)
if(NOT headers STREQUAL TAVVEL_HEADERS)
    file(GLOB_RECURSE stamps ${CMAKE_BINARY_DIR}/timestamp)
    if(stamps)
        file(REMOVE ${stamps})
    endif()
    set(TAVVEL_HEADERS "${headers}" CACHE INTERNAL "The headers that automoc has seen")
endif()

# Every QML component has a name of its own, so whoever uses it never names the folder it lies in.
function(tavvel_qml_names)
    foreach(file IN LISTS ARGN)
        get_filename_component(name ${file} NAME)
        set_source_files_properties(${file} PROPERTIES QT_RESOURCE_ALIAS ${name})
        file(STRINGS ${file} singleton REGEX "^pragma Singleton" LIMIT_COUNT 1)
        if(singleton)
            set_source_files_properties(${file} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)
        endif()
    endforeach()
endfunction()

# The registration that Qt generates for a QML module includes its headers by their bare names.
function(tavvel_registered_headers TARGET)
    foreach(file IN LISTS ARGN)
        if(file MATCHES "\\.h$")
            get_filename_component(folder ${CMAKE_CURRENT_SOURCE_DIR}/${file} DIRECTORY)
            list(APPEND folders ${folder})
        endif()
    endforeach()
    if(folders)
        list(REMOVE_DUPLICATES folders)
        target_include_directories(${TARGET} PRIVATE ${folders})
    endif()
endfunction()

# Compiles shaders into the program, where they lie as ":PREFIX/name.qsb".
function(tavvel_shaders TARGET PREFIX)
    foreach(shader IN LISTS ARGN)
        get_filename_component(name ${shader} NAME)
        list(APPEND names ${name}.qsb)
    endforeach()
    qt_add_shaders(${TARGET} ${TARGET}-shaders BATCHABLE PRECOMPILE PREFIX ${PREFIX}
        FILES ${ARGN} OUTPUTS ${names})
endfunction()
