pkg_check_modules(RSVG REQUIRED IMPORTED_TARGET librsvg-2.0)

# A library with everything except main(), so that tests can use it.
add_library(packing STATIC media/packer/atlas.cpp media/packer/drawing.cpp)
target_include_directories(packing PUBLIC ${CMAKE_SOURCE_DIR})
target_link_libraries(packing PUBLIC framework PkgConfig::RSVG)
add_executable(packer media/packer/main.cpp)
target_link_libraries(packer PRIVATE packing)
use_prelude(packing engine)
use_prelude(packer engine)

# Draws and packs the pictures. Unchanged ones are skipped. Large memory pages make filters an eighth faster.
file(GLOB_RECURSE art CONFIGURE_DEPENDS
  ${CMAKE_SOURCE_DIR}/media/art/*.py ${CMAKE_SOURCE_DIR}/media/features/*.py)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/pictures.made DEPENDS ${art} media/texts.py packer
  COMMAND python3 ${CMAKE_SOURCE_DIR}/media/art/draw.py ${CMAKE_BINARY_DIR}/drawings
  COMMAND ${CMAKE_COMMAND} -E env GLIBC_TUNABLES=glibc.malloc.hugetlb=1
          $<TARGET_FILE:packer> ${CMAKE_BINARY_DIR}/drawings ${CMAKE_BINARY_DIR}/pictures ${SHARED_CACHE}/pictures
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/pictures.made
  COMMENT "Drawing the pictures" VERBATIM)

# The files in the client's folder: its descriptor, the realm's texts and data files, and the pictures.
set(MEDIA ${CMAKE_BINARY_DIR}/media)
file(GLOB_RECURSE media CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/media/*.txt ${CMAKE_SOURCE_DIR}/media/*.xml
  ${CMAKE_SOURCE_DIR}/media/*.json ${CMAKE_SOURCE_DIR}/media/pages/*)
file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/media.list CONTENT "${media}")  # changes when one is removed
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/media.made
  DEPENDS ${media} ${CMAKE_BINARY_DIR}/media.list ${CMAKE_BINARY_DIR}/pictures.made media/install.py media/texts.py
  COMMAND python3 ${CMAKE_SOURCE_DIR}/media/install.py ${CMAKE_BINARY_DIR}
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/media.made
  COMMENT "Installing texts and sheets" VERBATIM)
add_custom_target(media ALL DEPENDS ${CMAKE_BINARY_DIR}/media.made ${CMAKE_BINARY_DIR}/sounds.made)
file(MAKE_DIRECTORY ${MEDIA}/en_US/atf-h)
file(CREATE_LINK ../pictures/image/boot ${MEDIA}/boot SYMBOLIC)
foreach(platform pc andriod andriod2 ios)
  file(CREATE_LINK ../../../pictures ${MEDIA}/en_US/atf-h/${platform} SYMBOLIC)
endforeach()
foreach(language zh_CN zh_TW)
  file(MAKE_DIRECTORY ${MEDIA}/${language})
  file(CREATE_LINK ../en_US/sound ${MEDIA}/${language}/sound SYMBOLIC)
endforeach()
file(CREATE_LINK ../en_US/atf-h ${MEDIA}/zh_CN/atf-h SYMBOLIC)  # install.py makes that of zh_TW

# Generates the music and sound effects when their scores have changed.
file(GLOB scores CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/media/sound/*.py)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/sounds.made DEPENDS ${scores}
  COMMAND python3 ${CMAKE_SOURCE_DIR}/media/sound/make.py ${MEDIA}/en_US/sound ${SHARED_CACHE}/sounds
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/sounds.made
  COMMENT "Making the sounds" VERBATIM)
