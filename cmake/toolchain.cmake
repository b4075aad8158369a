# Compiler, linker and warning options for all targets.
option(OPTIMISE_ALL "Optimise views, handlers and the realm too" OFF)
option(SHOW_VARIABLES "Build for the debugger: nothing is optimised, and every variable is there" OFF)
option(SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)

# The vectoriser for straight-line code (SLP) is off, because it makes the display list a fifth slower.
set(RUNS_FAST -O2 -fno-slp-vectorize -gline-tables-only -gdwarf-4)
set(BUILDS_FAST -O0)  # line tables would increase the build time by a third; builds with sanitizers contain them
if(OPTIMISE_ALL)
  set(BUILDS_FAST ${RUNS_FAST})
elseif(SHOW_VARIABLES)
  set(BUILDS_FAST -O0 -g -fstandalone-debug)
  set(RUNS_FAST ${BUILDS_FAST})
endif()

set(COMMON_OPTIONS -pthread -ferror-limit=8
  -Wall -Wextra -Werror -Wnon-virtual-dtor -Woverloaded-virtual -Wno-missing-field-initializers -Wno-unused-lambda-capture
  -Wno-inconsistent-missing-override  # FIELDS is used in models, where it overrides methods, and in plain records
  -Wno-deprecated-declarations)  # Debian 12's standard library uses a deprecated function in stable_sort
if(SANITIZE)
  list(APPEND COMMON_OPTIONS -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer
    -gline-tables-only -gdwarf-4)
  add_link_options(-fsanitize=address,undefined)
endif()
add_compile_options(${COMMON_OPTIONS})
add_link_options(-fuse-ld=mold -Wl,--thread-count=2)  # more threads need more processor time and save little
set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_SOURCE_DIR}/tools/compile)

# A cache shared by all checkouts on the machine.
set(SHARED_CACHE $ENV{HOME}/.cache/threekingdoms CACHE PATH "Packed pictures and sounds, by their fingerprints")

# Adds a precompiled header. CMake's own precompiled headers cause cache misses in other checkouts. Here the compiler
# cache identifies the header by a hash of its preprocessed text, which is the same in every checkout.
function(add_prelude name header level)
  set(file ${CMAKE_BINARY_DIR}/preludes/${name}.pch)
  file(RELATIVE_PATH root ${CMAKE_BINARY_DIR} ${CMAKE_SOURCE_DIR})
  set(compiler ${CMAKE_CXX_COMPILER} -std=c++20 ${COMMON_OPTIONS} ${${level}})
  # For unoptimised sources, the header's inline functions are compiled once into a library, with optimisation.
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
  add_custom_target(precompile_${name} DEPENDS ${file})  # has no dependencies, so precompiling can start immediately
  set(PRELUDE_${name} ${${level}} -include-pch preludes/${name}.pch PARENT_SCOPE)
endfunction()

# Uses a precompiled header, with its optimisation level, for all sources of a target whose paths match. A later call
# overrides an earlier one.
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
