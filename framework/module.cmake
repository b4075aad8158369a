add_module(framework LIBRARY framework)
target_link_libraries(framework PUBLIC engine)
use_prelude(framework engine)
