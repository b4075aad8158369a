# The client program.
add_room(client PROGRAM client)
target_link_libraries(client PRIVATE gallery game)
use_prelude(client view)
