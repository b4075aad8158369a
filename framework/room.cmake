add_room(framework LIBRARY framework)
target_link_libraries(framework PUBLIC engine)
target_precompile_headers(framework REUSE_FROM engine)
