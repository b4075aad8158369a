# Every control to look at and to try out. Objects, not an archive: pages enter themselves.
add_room(gallery OBJECTS gallery)
target_link_libraries(gallery PUBLIC engine game)
target_precompile_headers(gallery REUSE_FROM engine)
