# The client program.
add_module(client PROGRAM client)
target_link_libraries(client PRIVATE gallery game)
use_prelude(client view)
