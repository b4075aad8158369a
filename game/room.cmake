add_room(game LIBRARY game)
target_link_libraries(game PUBLIC framework)
target_precompile_headers(game REUSE_FROM engine)
