# One test program for each layer, so that a change in the game does not relink the engine's tests.
find_package(GTest REQUIRED)
set(patience 300)  # time limit for a journey in seconds
if(SANITIZE)
  set(patience 900)
endif()
include(GoogleTest)
foreach(prelude prelude_test prelude_game_test)
  if(TARGET ${prelude})
    target_sources(${prelude} PRIVATE ${CMAKE_SOURCE_DIR}/tests/support/printing.cpp)
    target_link_libraries(${prelude} PUBLIC GTest::gmock)
  endif()
endforeach()
foreach(layer engine framework game realm)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${layer}/*.cpp)
  if(sources AND TARGET ${layer})
    add_executable(test_${layer} ${sources})
    target_include_directories(test_${layer} PRIVATE ${CMAKE_SOURCE_DIR})
    if(layer STREQUAL game)
      use_prelude(test_game game_test)
    else()
      use_prelude(test_${layer} test)
    endif()
    target_link_libraries(test_${layer} PRIVATE GTest::gtest_main GTest::gmock)
    if(layer STREQUAL realm)
      target_link_libraries(test_realm PRIVATE realm_server game packing)
    else()
      target_link_libraries(test_${layer} PRIVATE ${layer})
    endif()
    if(layer STREQUAL game)
      target_link_libraries(test_game PRIVATE realm_server)  # the practice realm's server
    endif()
    gtest_discover_tests(test_${layer} TEST_FILTER -NoiseTest.* DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60
      PROPERTIES LABELS ${layer})
  endif()
endforeach()
set_source_files_properties(${CMAKE_SOURCE_DIR}/tests/game/net/messages_test.cpp PROPERTIES
  COMPILE_DEFINITIONS PEER_MESSAGES="${CMAKE_SOURCE_DIR}/tests/peer/messages.txt")
gtest_discover_tests(test_game TEST_FILTER NoiseTest.* DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60
  PROPERTIES ENVIRONMENT GLIBC_TUNABLES=glibc.malloc.tcache_count=0)

# Tests the decoders of external data with inputs that have revealed faults. With sanitizers, they are also tested with
# generated inputs for some seconds.
target_sources(test_engine PRIVATE ${CMAKE_SOURCE_DIR}/tests/fuzz/decoders.cpp)
use_prelude(test_engine test)
set_source_files_properties(${CMAKE_SOURCE_DIR}/tests/engine/decoders_test.cpp PROPERTIES
  COMPILE_DEFINITIONS INPUTS="${CMAKE_SOURCE_DIR}/tests/fuzz/inputs")
if(SANITIZE)
  target_compile_options(engine PRIVATE -fsanitize-coverage=inline-8bit-counters,trace-cmp,pc-table)
  add_executable(fuzz ${CMAKE_SOURCE_DIR}/tests/fuzz/main.cpp ${CMAKE_SOURCE_DIR}/tests/fuzz/decoders.cpp)
  use_prelude(fuzz test)
  target_link_options(fuzz PRIVATE -fsanitize=fuzzer)
  target_link_libraries(fuzz PRIVATE engine)
  file(GLOB decoders CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/tests/fuzz/inputs ${CMAKE_SOURCE_DIR}/tests/fuzz/inputs/*)
  foreach(decoder ${decoders})
    file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/found/${decoder})
    add_test(NAME Fuzz.${decoder} COMMAND fuzz -max_total_time=20 -timeout=60 -rss_limit_mb=1000 -verbosity=0
      -artifact_prefix=${CMAKE_BINARY_DIR}/found/ ${CMAKE_BINARY_DIR}/found/${decoder}
      ${CMAKE_SOURCE_DIR}/tests/fuzz/inputs/${decoder})
    # A library leaks some memory for each damaged sound.
    set_tests_properties(Fuzz.${decoder} PROPERTIES LABELS fuzz ENVIRONMENT ASAN_OPTIONS=detect_leaks=0)
  endforeach()
endif()

# Two programs open all views: `tour` inspects them and taps their buttons; `reopen` opens and closes them repeatedly
# and measures leaks.
file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/tour/*.cpp)
list(FILTER sources EXCLUDE REGEX "(main|_test)\\.cpp$")
add_library(touring OBJECT ${sources})
use_prelude(touring scene)
use_prelude(touring realm "/tests/tour/visits/")
target_link_libraries(touring PUBLIC game)
set_source_files_properties(${CMAKE_SOURCE_DIR}/tests/tour/visits.cpp PROPERTIES
  COMPILE_DEFINITIONS MODULES="${CMAKE_SOURCE_DIR}/game/module")
add_executable(tour ${CMAKE_SOURCE_DIR}/tests/tour/main.cpp)
use_prelude(tour view)
target_link_libraries(tour PRIVATE touring realm_server game)
add_library(reopening OBJECT ${CMAKE_SOURCE_DIR}/tests/memory/heap.cpp ${CMAKE_SOURCE_DIR}/tests/memory/reopening.cpp)
use_prelude(reopening scene)
target_link_libraries(reopening PUBLIC game)
add_executable(reopen ${CMAKE_SOURCE_DIR}/tests/memory/reopen.cpp)
use_prelude(reopen view)
target_link_libraries(reopen PRIVATE reopening touring realm_server game)
file(GLOB areas CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/game/module ${CMAKE_SOURCE_DIR}/game/module/*)
foreach(area kit ${areas})
  add_test(NAME Tour.${area} COMMAND tour ${area})
  add_test(NAME Memory.${area} COMMAND reopen 2 ${area})
endforeach()
# Acts at random. `monkey 60` plays for an hour.
add_executable(monkey ${CMAKE_SOURCE_DIR}/tests/monkey/main.cpp ${CMAKE_SOURCE_DIR}/tests/memory/heap.cpp)
use_prelude(monkey view)
target_link_libraries(monkey PRIVATE touring realm_server game)
add_test(NAME Monkey COMMAND monkey 10)
add_test(NAME Painted COMMAND tour --paint)  # the only run that decodes and draws the pictures of all views

# Tests that both programs detect faults, using views with intentional ones.
add_executable(test_tour ${CMAKE_SOURCE_DIR}/tests/tour/tour_test.cpp ${CMAKE_SOURCE_DIR}/tests/tour/second_taps_test.cpp
  ${CMAKE_SOURCE_DIR}/tests/memory/reopening_test.cpp
  ${CMAKE_SOURCE_DIR}/tests/game/isolation.cpp)
use_prelude(test_tour game_test)
target_link_libraries(test_tour PRIVATE reopening touring realm_server game GTest::gtest_main GTest::gmock)
gtest_discover_tests(test_tour DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60)

# Checks that every text used in the code exists, and that no text is unused.
add_test(NAME Texts COMMAND python3 ${CMAKE_SOURCE_DIR}/media/texts.py check)
# Every picture that stands in for undrawn ones is drawn.
add_test(NAME Pictures COMMAND python3 -B ${CMAKE_SOURCE_DIR}/media/art/standins.py)

add_test(NAME Layers COMMAND ${CMAKE_SOURCE_DIR}/tools/layers)
add_test(NAME Layers.refuses COMMAND ${CMAKE_SOURCE_DIR}/tools/layers ${CMAKE_SOURCE_DIR}/tests/layer_faults)
set_tests_properties(Layers.refuses PROPERTIES PASS_REGULAR_EXPRESSION "which lies above it.*which leads back to it.*the realm has no views.*game::Twin is defined in.*uses std::optional without.*uses Cousin without.*the view 2504 needs its name.*opens WINDOW_NOWHERE, which no view has")
add_test(NAME Where COMMAND ${CMAKE_SOURCE_DIR}/tools/where "grace for all" GC_PING marquee)
set_tests_properties(Where PROPERTIES PASS_REGULAR_EXPRESSION "20706 [^\n]* ShiEnWindow .* messages: oblige.*507 GC_PING.*faceui/marquee.h")
add_test(NAME Format COMMAND ${CMAKE_SOURCE_DIR}/tools/format --check)

# Tests the gallery.
add_test(NAME journey.gallery COMMAND client --headless --user-dir ${CMAKE_BINARY_DIR}/journeys --gallery --page Controls
  --drive ${CMAKE_SOURCE_DIR}/tests/journeys/gallery/controls.txt)
add_test(NAME journey.gallery.kit COMMAND client --headless --user-dir ${CMAKE_BINARY_DIR}/journeys/kit --gallery --log
  --page "Kit: frames" --drive ${CMAKE_SOURCE_DIR}/tests/journeys/gallery/kit.txt)
set_tests_properties(journey.gallery.kit PROPERTIES TIMEOUT ${patience}
  FAIL_REGULAR_EXPRESSION "missing picture|not found resource|ioError")  # fails when a picture of the kit is missing

# Tests the real start of the client.
file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/client/*.cpp)
add_executable(test_client ${sources})
target_include_directories(test_client PRIVATE ${CMAKE_SOURCE_DIR})
use_prelude(test_client test)
target_compile_definitions(test_client PRIVATE CLIENT="$<TARGET_FILE:client>")
target_link_libraries(test_client PRIVATE engine GTest::gtest_main)
add_dependencies(test_client client)
gtest_discover_tests(test_client DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60)

# Plays each journey in a separate realm: NAME.txt, or NAME.1.txt, NAME.2.txt and so on, with a restart of the client
# before each part.
file(GLOB journeys CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/journeys/*.txt)
foreach(journey ${journeys})
  get_filename_component(name ${journey} NAME_WE)
  list(APPEND journey_${name} ${journey})
  list(APPEND players ${name})
endforeach()
list(REMOVE_DUPLICATES players)
list(REMOVE_ITEM players tutorial)
foreach(name ${players})
  list(GET journey_${name} 0 first)
  file(STRINGS ${first} options LIMIT_COUNT 1)
  string(REGEX MATCH "--platform [a-z]+" platform "${options}")  # the realm must serve the same platform
  separate_arguments(platform)
  add_test(NAME Journey.${name}
    COMMAND realm ${CMAKE_SOURCE_DIR}/tests/journeys/play ${platform} $<TARGET_FILE:client> ${journey_${name}})
  set_tests_properties(Journey.${name} PROPERTIES TIMEOUT ${patience})
endforeach()

# The tutorial on several days. The realm is restarted between them.
add_test(NAME Journey.tutorial
  COMMAND ${CMAKE_SOURCE_DIR}/tests/journeys/nights $<TARGET_FILE:realm> $<TARGET_FILE:client> ${journey_tutorial})
set_tests_properties(Journey.tutorial PROPERTIES TIMEOUT ${patience})

# Journeys that start in the game, with a player created by the realm.
file(GLOB_RECURSE journeys CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/journeys/game/*.txt)
foreach(journey ${journeys})
  string(REGEX REPLACE ".*/([^/]+)/([^/]+)\\.txt" "\\1.\\2" name ${journey})
  add_test(NAME Journey.${name}
    COMMAND realm --enter ${CMAKE_SOURCE_DIR}/tests/journeys/game/play $<TARGET_FILE:client> ${journey})
  set_tests_properties(Journey.${name} PROPERTIES TIMEOUT ${patience})
endforeach()

# Tests each area with the test peer, a server that shares no code with the client.
file(GLOB areas CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/peer/features/[a-z]*.py)
foreach(area roads ${areas})
  get_filename_component(area ${area} NAME_WE)
  add_test(NAME Peer.${area} COMMAND python3 -B ${CMAKE_SOURCE_DIR}/tests/peer/against.py ${area}/)
  set_tests_properties(Peer.${area} PROPERTIES TIMEOUT ${patience} ENVIRONMENT CLIENT_BUILD=${CMAKE_BINARY_DIR})
endforeach()

# Some of these cases with a peer that sends each message twice, and with a lost connection and a new login.
foreach(trouble twice relogin)
  add_test(NAME Peer.${trouble} COMMAND python3 -B ${CMAKE_SOURCE_DIR}/tests/peer/against.py --${trouble} --sample=1)
  set_tests_properties(Peer.${trouble} PROPERTIES TIMEOUT ${patience} ENVIRONMENT CLIENT_BUILD=${CMAKE_BINARY_DIR})
endforeach()
