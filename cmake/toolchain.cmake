# Compiler, linker and warnings, the same for every room.
option(OPTIMISE_ALL "Optimise views, handlers and the realm too" OFF)
option(SHOW_VARIABLES "Build for the debugger: nothing is optimised, and every variable is there" OFF)
option(SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)

# Neighbouring floats packed into vectors make the display list a fifth slower: they are read one by one.
set(RUNS_FAST -O2 -fno-slp-vectorize -gline-tables-only -gdwarf-4)
set(BUILDS_FAST -O0)  # tables of lines would take a third longer; the sanitizers have them
if(OPTIMISE_ALL)
  set(BUILDS_FAST ${RUNS_FAST})
elseif(SHOW_VARIABLES)
  set(BUILDS_FAST -O0 -g -fstandalone-debug)
  set(RUNS_FAST ${BUILDS_FAST})
endif()

set(COMMON_OPTIONS -pthread -ferror-limit=8
  -Wall -Wextra -Werror -Wnon-virtual-dtor -Woverloaded-virtual -Wno-missing-field-initializers -Wno-unused-lambda-capture
  -Wno-inconsistent-missing-override  # FIELDS serves models, where it overrides, and plain records
  -Wno-deprecated-declarations)  # the standard library of Debian 12 warns of its own stable_sort
if(SANITIZE)
  list(APPEND COMMON_OPTIONS -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer
    -gline-tables-only -gdwarf-4)
  add_link_options(-fsanitize=address,undefined)
endif()
add_compile_options(${COMMON_OPTIONS})
add_link_options(-fuse-ld=mold -Wl,--thread-count=2)  # more threads cost twice the work and gain little
set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_SOURCE_DIR}/tools/compile)

# What is made once for all checkouts on the machine.
set(SHARED_CACHE $ENV{HOME}/.cache/threekingdoms CACHE PATH "Packed pictures and sounds, by their fingerprints")

# A header that is compiled once for many sources. With CMake's own rule the compiler cache misses in every other
# checkout; this one tells it a sum of the preprocessed header, which is the same everywhere.
function(add_prelude name header level)
  set(file ${CMAKE_BINARY_DIR}/preludes/${name}.pch)
  file(RELATIVE_PATH root ${CMAKE_BINARY_DIR} ${CMAKE_SOURCE_DIR})
  set(compiler ${CMAKE_CXX_COMPILER} -std=c++20 ${COMMON_OPTIONS} ${${level}})
  # Unoptimised sources call the header's inline functions, which are compiled once, and optimised.
  if(NOT "${${level}}" STREQUAL "${RUNS_FAST}")
    set(shared -fpch-codegen)
    add_custom_command(OUTPUT ${file}.o DEPENDS ${file}
      COMMAND ${CMAKE_SOURCE_DIR}/tools/on-a-core ${compiler} ${RUNS_FAST} -w -c preludes/${name}.pch -o ${file}.o
      COMMENT "Compiling the functions of ${header}" VERBATIM)
    add_library(prelude_${name} STATIC ${file}.o)
    set_target_properties(prelude_${name} PROPERTIES LINKER_LANGUAGE CXX ARCHIVE_OUTPUT_DIRECTORY preludes)
  endif()
  add_custom_command(OUTPUT ${file} DEPFILE ${file}.d DEPENDS ${CMAKE_SOURCE_DIR}/${header}
    COMMAND ${CMAKE_SOURCE_DIR}/tools/precompile preludes/${name}.pch ${compiler} ${shared} ${DEPS_CFLAGS_OTHER}
      -I${root} -x c++-header ${root}/${header}
    COMMENT "Precompiling ${header}" VERBATIM)
  add_custom_target(precompile_${name} DEPENDS ${file})  # waits for no other target, and so does the header
  set(PRELUDE_${name} ${${level}} -include-pch preludes/${name}.pch PARENT_SCOPE)
endfunction()

# The sources of a target whose paths match are compiled with a prelude, at its level. A later call overrides.
function(use_prelude target name)
  get_target_property(sources ${target} SOURCES)
  if(ARGC GREATER 2)
    list(FILTER sources INCLUDE REGEX "${ARGV2}")
  endif()
  set_source_files_properties(${sources} PROPERTIES
    COMPILE_OPTIONS "${PRELUDE_${name}}" OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/preludes/${name}.pch)
  if(TARGET prelude_${name})
    target_link_libraries(${target} PUBLIC prelude_${name})
  endif()
endfunction()
