# Shows all controls for testing. It is an object library, because the linker would drop pages from an archive: they
# register themselves and are not referenced.
add_module(gallery OBJECTS gallery)
target_link_libraries(gallery PUBLIC engine game)
use_prelude(gallery view)
