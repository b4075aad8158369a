# Every control to look at and to try out. Objects, not an archive: pages enter themselves.
add_room(gallery OBJECTS gallery)
target_link_libraries(gallery PUBLIC engine game)
use_prelude(gallery view)
