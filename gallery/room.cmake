# Every control of the engine to look at and to try out.
add_room(gallery LIBRARY gallery)
target_link_libraries(gallery PUBLIC engine)
