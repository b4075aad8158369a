# Objects, not an archive: views enter themselves in the registry, and nobody else names their files.
add_room(game OBJECTS game)
target_link_libraries(game PUBLIC framework)
target_precompile_headers(game REUSE_FROM engine)
