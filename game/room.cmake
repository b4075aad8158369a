# Where the service list lies; empty addresses make a desktop client read the one that it was installed with.
set(SERVICE_LIST "" CACHE STRING "Address of the service list")
set(SPARE_SERVICE_LIST "" CACHE STRING "Address that is tried when the first one fails")
set(OPERATOR_DOMAIN "" CACHE STRING "Domain that requests to the operator name as their referer")

# Objects, not an archive: views and message families enter themselves in their registries, and nobody else
# names their files.
add_room(game OBJECTS game)
target_link_libraries(game PUBLIC framework)
use_prelude(game view)
use_prelude(game game "/game/(constant|base|resource|net|model)/[^/]+$")
use_prelude(game handler "/game/handler/[^/]+$")
use_prelude(game scene "/game/module/(world/map|battle/playback)/")  # they work in every frame

# The names of the messages, for those who print them.
set(table ${CMAKE_SOURCE_DIR}/game/net/message_type.h)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${table})
file(READ ${table} names)
string(REGEX MATCHALL "[CG][CG]_[A-Za-z0-9_]+[ \n]*=[ \n]*[0-9]+" names "${names}")
list(TRANSFORM names REPLACE "([A-Za-z0-9_]+)[ \n]*=[ \n]*([0-9]+)" "{\\2, \"\\1\"}")
list(JOIN names ",\n" names)
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/generated/message_names.inc CONTENT "${names}")
target_include_directories(game PRIVATE ${CMAKE_BINARY_DIR}/generated)

set_source_files_properties(game/base/game_config.cpp TARGET_DIRECTORY game PROPERTIES COMPILE_DEFINITIONS
  "SERVICE_LIST=\"${SERVICE_LIST}\";SPARE_SERVICE_LIST=\"${SPARE_SERVICE_LIST}\";OPERATOR_DOMAIN=\"${OPERATOR_DOMAIN}\"")
