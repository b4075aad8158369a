# The realm: objects, not an archive, for its answers enter themselves. What serves the game uses its declarations.
file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/realm/*.cpp)
list(REMOVE_ITEM sources ${CMAKE_SOURCE_DIR}/realm/main.cpp)
add_library(realm_server OBJECT ${sources})
target_link_libraries(realm_server PUBLIC game)
use_prelude(realm_server realm)

add_executable(realm realm/main.cpp)
target_link_libraries(realm PRIVATE realm_server game)
use_prelude(realm realm)
