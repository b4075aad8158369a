# The program of ./bench, which measures the performance goals of all layers. It is not a part of ./test.
add_executable(time_openings EXCLUDE_FROM_ALL tests/tour/timing_main.cpp)
use_prelude(time_openings view)
target_link_libraries(time_openings PRIVATE touring realm_server game)

file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/benches/*.cpp)
add_executable(benches EXCLUDE_FROM_ALL ${sources})
use_prelude(benches scene)
target_link_libraries(benches PRIVATE realm_server game)
target_compile_definitions(benches PRIVATE
  CLIENT="$<TARGET_FILE:client>" REALM="$<TARGET_FILE:realm>" REOPEN="$<TARGET_FILE:reopen>"
  TIME_OPENINGS="$<TARGET_FILE:time_openings>" SOURCES="${CMAKE_SOURCE_DIR}")
add_dependencies(benches client realm reopen time_openings media)
