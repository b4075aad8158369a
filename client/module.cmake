# The client program.
add_module(client PROGRAM client)
target_link_libraries(client PRIVATE gallery game)
use_prelude(client view)

# All that a player needs, in one folder.
install(TARGETS client DESTINATION .)
install(FILES ${CMAKE_BINARY_DIR}/application.xml DESTINATION .)
install(DIRECTORY ${CMAKE_BINARY_DIR}/fonts ${CMAKE_BINARY_DIR}/media ${CMAKE_BINARY_DIR}/pictures DESTINATION .
  PATTERN packets.txt EXCLUDE)
