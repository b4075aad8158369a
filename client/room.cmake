# The program that players start.
add_room(client PROGRAM client)
target_link_libraries(client PRIVATE gallery game)
add_dependencies(client media)

# The names of the game's messages, for scripts.
file(READ ${CMAKE_SOURCE_DIR}/game/net/message_type.h messages)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/game/net/message_type.h)
string(REGEX MATCHALL "[CG][CG]_[A-Za-z0-9_]+ = [0-9]+" messages "${messages}")
list(TRANSFORM messages REPLACE "(.+) = (.+)" "{\"\\1\", \\2},")
list(JOIN messages "\n" messages)
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/generated/message_names.inc CONTENT "${messages}\n")
target_include_directories(client PRIVATE ${CMAKE_BINARY_DIR}/generated)
