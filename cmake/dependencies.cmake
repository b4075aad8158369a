# All libraries are Debian packages. tools/packages lists them for the build machine.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(nlohmann_json REQUIRED)
pkg_check_modules(DEPS REQUIRED IMPORTED_TARGET
  sdl2 SDL2_image epoxy freetype2 harfbuzz openal sndfile libcurl libcrypto libpcre2-8 pugixml libsodium libpng libzstd)
find_path(JXR_HEADERS JXRGlue.h PATH_SUFFIXES jxrlib REQUIRED)
find_library(JXR_LIBRARY jpegxr REQUIRED)
find_library(JXRGLUE_LIBRARY jxrglue REQUIRED)
find_library(UNIBREAK_LIBRARY unibreak REQUIRED)
set(ENGINE_LIBRARIES PkgConfig::DEPS nlohmann_json::nlohmann_json ${JXRGLUE_LIBRARY} ${JXR_LIBRARY}
    ${UNIBREAK_LIBRARY} Threads::Threads)
