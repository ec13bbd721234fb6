set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_CXX_FLAGS_DEBUG "-O0 -g1")
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -g1 -DNDEBUG")
set(CMAKE_CXX_COMPILER_LAUNCHER ${PROJECT_SOURCE_DIR}/tools/compile)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR})

add_compile_options(
    -Wall -Wextra -Werror -Wno-missing-field-initializers
    # This standard library's own stable_sort uses a function that it marks as deprecated.
    -Wno-deprecated-declarations
    # The client must compute exactly what the server computes.
    -ffp-contract=off
    -ffunction-sections
    -ffile-prefix-map=${PROJECT_SOURCE_DIR}/=
    "SHELL:-Xclang -fno-pch-timestamp")
add_compile_definitions(GLM_FORCE_CTOR_INIT GLM_FORCE_LEFT_HANDED)
add_link_options(-fuse-ld=mold -Wl,--gc-sections)

if(TRAMVIK_SANITIZE)
    set(sanitizers -fsanitize=address,signed-integer-overflow,shift,bounds,integer-divide-by-zero)
    add_compile_options(${sanitizers} -fno-sanitize-recover=all -fno-omit-frame-pointer
        # Checks as calls compile much faster than checks in line.
        -fsanitize-address-outline-instrumentation -fsanitize-address-use-after-return=never)
    add_compile_definitions(_GLIBCXX_ASSERTIONS)
    add_link_options(${sanitizers})
endif()
