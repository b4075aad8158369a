# The program that players start.
add_room(client PROGRAM client)
target_link_libraries(client PRIVATE gallery game)
add_dependencies(client media)
