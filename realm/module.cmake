# The realm: objects, not an archive, for its answers enter themselves. What serves the game uses its declarations.
file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/realm/*.cpp)
list(REMOVE_ITEM sources ${CMAKE_SOURCE_DIR}/realm/main.cpp)
add_library(realm_server OBJECT ${sources})
target_link_libraries(realm_server PUBLIC game)
use_prelude(realm_server realm)

# Its texts in traditional Chinese.
file(GLOB_RECURSE texts CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/realm/*.cpp ${CMAKE_SOURCE_DIR}/realm/*.h)
add_custom_command(OUTPUT ${generated}/traditional.inc DEPENDS ${texts} media/texts.py
  COMMAND python3 ${CMAKE_SOURCE_DIR}/media/texts.py realm ${generated}/traditional.inc
  COMMENT "Converting the realm's texts" VERBATIM)
target_sources(realm_server PRIVATE ${generated}/traditional.inc)

add_executable(realm realm/main.cpp)
target_link_libraries(realm PRIVATE realm_server game)
use_prelude(realm realm)
