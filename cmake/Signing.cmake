# By its public key the studio knows what comes from its makers. A build that isn't told one makes a pair of keys of its
# own and keeps it in the build folder.
set(TAVVEL_PUBLIC_KEY "" CACHE STRING "Ed25519 key that signs the releases: its 32 bytes in Base64. Empty: a key of this build")
set(TAVVEL_UPDATES "" CACHE STRING "HTTPS address of the folder where new releases for this system lie. Empty: no updates")

if(TAVVEL_UPDATES AND NOT TAVVEL_PUBLIC_KEY)
    message(FATAL_ERROR "TAVVEL_UPDATES needs TAVVEL_PUBLIC_KEY: a studio with a key of this build would refuse every release")
endif()

set(PUBLIC_KEY "${TAVVEL_PUBLIC_KEY}")
if(NOT PUBLIC_KEY)
    set(DEVELOPER_KEY ${CMAKE_BINARY_DIR}/developer-key.pem)
    if(NOT EXISTS ${DEVELOPER_KEY})
        execute_process(COMMAND openssl genpkey -algorithm ed25519 -out ${DEVELOPER_KEY} COMMAND_ERROR_IS_FATAL ANY)
    endif()
    execute_process(COMMAND ${PROJECT_SOURCE_DIR}/tools/public-key ${DEVELOPER_KEY}
        OUTPUT_VARIABLE PUBLIC_KEY OUTPUT_STRIP_TRAILING_WHITESPACE COMMAND_ERROR_IS_FATAL ANY)
endif()
