# Everything here comes from tools/packages.txt, though an active Conda, which comes first in PATH, may have it, too.
set(CMAKE_FIND_USE_SYSTEM_ENVIRONMENT_PATH OFF)
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(Boost 1.81 CONFIG REQUIRED COMPONENTS json)
find_package(CLI11 REQUIRED)
find_package(fmt REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)

pkg_check_modules(Window REQUIRED IMPORTED_TARGET sdl2 SDL2_image glesv2 x11)
pkg_check_modules(Text REQUIRED IMPORTED_TARGET freetype2 harfbuzz fontconfig icu-uc icu-i18n)
pkg_check_modules(Sound REQUIRED IMPORTED_TARGET openal)
pkg_check_modules(Data REQUIRED IMPORTED_TARGET libcurl libcrypto zlib libzip libdw)
pkg_check_modules(Server REQUIRED IMPORTED_TARGET sqlite3 cpp-httplib)

# A library's own definitions would make a layer's flags differ from those of the precompiled header.
foreach(library PkgConfig::Window PkgConfig::Text PkgConfig::Sound PkgConfig::Data PkgConfig::Server
        Boost::json Boost::container Boost::headers)
    set_target_properties(${library} PROPERTIES INTERFACE_COMPILE_OPTIONS "" INTERFACE_COMPILE_DEFINITIONS "")
endforeach()
# The HTTP server's header must still see the options that its library was built with.
add_compile_options(${Server_CFLAGS_OTHER})
