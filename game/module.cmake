# The addresses of the service list. When they are empty, a desktop client reads the installed list.
set(SERVICE_LIST "" CACHE STRING "Address of the service list")
set(SPARE_SERVICE_LIST "" CACHE STRING "Address that is tried when the first one fails")
set(OPERATOR_DOMAIN "" CACHE STRING "Domain that requests to the operator name as their referer")

# An object library, because the linker would drop files from an archive: views and message families register themselves
# and are not referenced.
add_module(game OBJECTS game)
target_link_libraries(game PUBLIC framework)
use_prelude(game view)
use_prelude(game game "/game/(constant|base|resource|net|model)/[^/]+$")
use_prelude(game handler "/game/handler/[^/]+$")
use_prelude(game scene "/game/module/(world/map|battle/playback|bag/bag)/")  # performance-critical code

# Message families whose replies only raise their events have no source file. It is generated here.
set(generated ${CMAKE_BINARY_DIR}/generated)
file(GLOB families CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/game/net/message/*.h)
set(receivers)
foreach(header ${families})
  get_filename_component(family ${header} NAME_WE)
  if(NOT EXISTS ${CMAKE_SOURCE_DIR}/game/handler/${family}.cpp)
    file(STRINGS ${header} space REGEX "^namespace [A-Za-z]+GCMessage {")
    string(REGEX REPLACE "namespace ([A-Za-z]+) {.*" "\\1" space "${space}")
    string(TOLOWER "${space}" name)
    string(REPLACE "_" "" plain ${family})
    if(name STREQUAL ${plain}gcmessage)
      file(CONFIGURE OUTPUT ${generated}/handler/${family}.cpp CONTENT
        "#include \"game/net/message/${family}.h\"\n\nnamespace game {\nRECEIVE(${space});\n}\n")
      list(APPEND receivers ${generated}/handler/${family}.cpp)
    elseif(name)  # a part of a large family, whose receiver is in another file
      string(REGEX REPLACE "gcmessage$" "" whole ${name})
      if(NOT EXISTS ${CMAKE_SOURCE_DIR}/game/handler/${whole}.cpp)
        message(FATAL_ERROR "${header} declares ${space}, which nobody receives: name the file ${whole}.h")
      endif()
    endif()
    if(NOT name STREQUAL ${plain}gcmessage)  # reconfigures when the header changes, because it may get replies
      set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header})
    endif()
  endif()
endforeach()
target_sources(game PRIVATE ${receivers})
use_prelude(game handler "/generated/handler/[^/]+$")

# Generates a list of all messages by id. It depends on families.txt, so that it is also updated when a header is
# deleted.
file(CONFIGURE OUTPUT ${generated}/families.txt CONTENT "${families}")
add_custom_command(OUTPUT ${generated}/messages.inc ${generated}/layouts.inc
  DEPENDS ${families} ${generated}/families.txt game/net/family.h game/net/handshake.h game/net/other_messages.inc
    tools/messages
  COMMAND ${CMAKE_SOURCE_DIR}/tools/messages ${generated}/messages.inc ${generated}/layouts.inc
  COMMENT "Gathering the messages" VERBATIM)
target_sources(game PRIVATE ${generated}/messages.inc ${generated}/layouts.inc)
target_include_directories(game PUBLIC ${generated})

set_source_files_properties(game/base/game_config.cpp TARGET_DIRECTORY game PROPERTIES COMPILE_DEFINITIONS
  "SERVICE_LIST=\"${SERVICE_LIST}\";SPARE_SERVICE_LIST=\"${SPARE_SERVICE_LIST}\";OPERATOR_DOMAIN=\"${OPERATOR_DOMAIN}\"")
