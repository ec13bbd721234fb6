# How the source folders become libraries, test programs and benchmarks.

set(TRAMVIK_BATCH_SIZE 12)
set(emptySource ${PROJECT_BINARY_DIR}/batches/Empty.cpp)
file(CONFIGURE OUTPUT ${emptySource} CONTENT "")

add_library(tramvik_common INTERFACE)
target_include_directories(tramvik_common INTERFACE src)
target_link_libraries(tramvik_common INTERFACE fmt::fmt Threads::Threads)

add_library(tramvik_optimized INTERFACE)
target_compile_options(tramvik_optimized INTERFACE -O2
    # Inner loops are worth their checks in line.
    $<$<BOOL:${TRAMVIK_SANITIZE}>:-fno-sanitize-address-outline-instrumentation>)

add_library(tramvik_testing INTERFACE)
target_include_directories(tramvik_testing INTERFACE tests bench)
target_link_libraries(tramvik_testing INTERFACE GTest::gmock benchmark::benchmark)

# One precompiled header for each set of flags.
function(tramvik_precompiled name header)
    add_library(${name} OBJECT ${emptySource})
    target_link_libraries(${name} PRIVATE tramvik_common ${ARGN})
    set_target_properties(${name} PROPERTIES TRAMVIK_HEADER ${header})
    if(TRAMVIK_UNITY)
        target_precompile_headers(${name} PRIVATE "<${header}>")
    endif()
endfunction()

# Without batches, for an editor, the header is included as it is, so that nothing has to be built first.
function(tramvik_use_precompiled target name)
    if(TRAMVIK_UNITY)
        target_precompile_headers(${target} REUSE_FROM ${name})
    else()
        get_target_property(header ${name} TRAMVIK_HEADER)
        target_compile_options(${target} PRIVATE "SHELL:-include ${header}")
    endif()
endfunction()

tramvik_precompiled(pch_plain platform/base/Precompiled.h)
tramvik_precompiled(pch_optimized platform/base/Precompiled.h tramvik_optimized)
tramvik_precompiled(pch_testing support/Precompiled.h tramvik_testing)

# Adds the sources that the patterns match under `root` to a target, in batches of one folder each. The batches
# name their files relative to `root`, so every checkout gets the same ones and they share the compiler cache.
# A file named *.main.cpp is a program of its own and is left out.
function(tramvik_sources target root search)
    string(REPLACE "[" "[[]" folder "${PROJECT_SOURCE_DIR}/${root}/")
    list(TRANSFORM ARGN PREPEND "${folder}" OUTPUT_VARIABLE patterns)
    file(${search} files CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR}/${root} ${patterns})
    list(FILTER files EXCLUDE REGEX "\\.main\\.cpp$")
    target_sources(${target} PRIVATE ${emptySource})
    if(NOT TRAMVIK_UNITY)
        list(TRANSFORM files PREPEND ${root}/)
        target_sources(${target} PRIVATE ${files})
        return()
    endif()

    set(batches "")
    foreach(file IN LISTS files)
        get_filename_component(folder ${file} DIRECTORY)
        string(MAKE_C_IDENTIFIER "${root}/${folder}" folder)
        if(NOT DEFINED count_${folder})
            set(count_${folder} 0)
        endif()
        math(EXPR number "${count_${folder}} / ${TRAMVIK_BATCH_SIZE}")
        math(EXPR count_${folder} "${count_${folder}} + 1")
        list(APPEND batches ${folder}_${number})
        string(APPEND text_${folder}_${number} "#include \"${file}\"\n")
    endforeach()
    list(REMOVE_DUPLICATES batches)
    foreach(batch IN LISTS batches)
        file(CONFIGURE OUTPUT batches/${batch}.cpp CONTENT "${text_${batch}}")
        target_sources(${target} PRIVATE ${PROJECT_BINARY_DIR}/batches/${batch}.cpp)
    endforeach()
endfunction()

# Layers are object libraries, so that the linker keeps what registers itself. Programs link `name`, which brings
# the objects of this layer and of all below it.
function(tramvik_layer name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "OPTIMIZED" "DEPENDS" "FOLDERS;USES")
    add_library(${name}_objects OBJECT)
    list(TRANSFORM arg_FOLDERS APPEND /*.cpp)
    tramvik_sources(${name}_objects src GLOB_RECURSE ${arg_FOLDERS})
    target_link_libraries(${name}_objects PRIVATE tramvik_common ${arg_USES})
    if(arg_OPTIMIZED)
        target_link_libraries(${name}_objects PRIVATE tramvik_optimized)
        tramvik_use_precompiled(${name}_objects pch_optimized)
    else()
        tramvik_use_precompiled(${name}_objects pch_plain)
    endif()

    add_library(${name} INTERFACE)
    if(arg_OPTIMIZED)
        # Of an inline function, the linker keeps the first copy that it meets. Link options come before all objects.
        target_link_options(${name} INTERFACE $<TARGET_OBJECTS:${name}_objects>)
        set_property(TARGET ${name} PROPERTY INTERFACE_LINK_DEPENDS $<TARGET_OBJECTS:${name}_objects>)
    else()
        target_sources(${name} INTERFACE $<TARGET_OBJECTS:${name}_objects>)
    endif()
    target_link_libraries(${name} INTERFACE tramvik_common ${arg_DEPENDS} ${arg_USES})
    tramvik_test_support(${name} ${arg_DEPENDS})
endfunction()

# What tests may use once they link a layer: tests/support/<layer>/, on top of the support of the layer below.
# The files directly in tests/support/ go with the lowest layer.
function(tramvik_test_support layer)
    add_library(${layer}_support_objects OBJECT EXCLUDE_FROM_ALL)
    tramvik_sources(${layer}_support_objects tests GLOB_RECURSE support/${layer}/*.cpp)
    if(NOT ARGN)
        tramvik_sources(${layer}_support_objects tests GLOB support/*.cpp)
    endif()
    target_link_libraries(${layer}_support_objects PRIVATE tramvik_common tramvik_testing)
    tramvik_use_precompiled(${layer}_support_objects pch_testing)

    list(TRANSFORM ARGN APPEND _support OUTPUT_VARIABLE below)
    add_library(${layer}_support INTERFACE)
    target_sources(${layer}_support INTERFACE $<TARGET_OBJECTS:${layer}_support_objects>)
    target_link_libraries(${layer}_support INTERFACE ${layer} tramvik_testing ${below})
endfunction()

# A program from one *.main.cpp under src/.
function(tramvik_program name main layer)
    add_executable(${name} ${main})
    target_link_libraries(${name} PRIVATE ${layer})
    tramvik_use_precompiled(${name} pch_plain)
endfunction()

# A program from one *.main.cpp that may use the test support of its layer.
function(tramvik_test_program name main layer)
    add_executable(${name} ${main})
    target_link_libraries(${name} PRIVATE ${layer}_support)
    tramvik_use_precompiled(${name} pch_testing)
endfunction()

# Makes <name>_tests and <name>_bench. Tests share a process, and CTest runs each program in several shards. Many short
# ones keep every core busy to the end; the fixtures in LONGEST start first, each by itself.
function(tramvik_suite name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" "LAYER;SHARDS" "FOLDERS;LONGEST")
    if(NOT arg_SHARDS)
        set(arg_SHARDS 8)
    endif()
    list(TRANSFORM arg_FOLDERS APPEND /*.cpp)

    tramvik_test_program(${name}_tests tests/support/Test.main.cpp ${arg_LAYER})
    tramvik_sources(${name}_tests tests GLOB_RECURSE ${arg_FOLDERS})
    list(JOIN arg_LONGEST ".*:" longest)
    foreach(fixture IN LISTS arg_LONGEST)
        add_test(NAME ${name}.${fixture} COMMAND ${name}_tests --gtest_brief=1 --gtest_filter=${fixture}.*)
        set_tests_properties(${name}.${fixture} PROPERTIES TIMEOUT 900 COST 1000)
    endforeach()
    foreach(shard RANGE 1 ${arg_SHARDS})
        math(EXPR index "${shard} - 1")
        add_test(NAME ${name}.${shard} COMMAND ${name}_tests --gtest_brief=1 --gtest_filter=-${longest}.*)
        set_tests_properties(${name}.${shard} PROPERTIES TIMEOUT 900
            ENVIRONMENT "GTEST_TOTAL_SHARDS=${arg_SHARDS};GTEST_SHARD_INDEX=${index}")
    endforeach()

    tramvik_test_program(${name}_bench bench/support/Bench.main.cpp ${arg_LAYER})
    tramvik_sources(${name}_bench bench GLOB_RECURSE ${arg_FOLDERS})
endfunction()

# A libFuzzer program, built only on request. It compiles its own instrumented copy of some folders of src/.
function(tramvik_fuzzer name main)
    cmake_parse_arguments(PARSE_ARGV 2 arg "" "" "FOLDERS;USES")
    list(TRANSFORM arg_FOLDERS APPEND /*.cpp)
    add_executable(${name} EXCLUDE_FROM_ALL ${main})
    if(TRAMVIK_UNITY)
        # An editor is to see each file with the flags of its own layer.
        tramvik_sources(${name} src GLOB ${arg_FOLDERS})
    endif()
    target_include_directories(${name} PRIVATE tests)
    target_link_libraries(${name} PRIVATE tramvik_common ${arg_USES})
    target_compile_options(${name} PRIVATE -fsanitize=fuzzer)
    target_link_options(${name} PRIVATE -fsanitize=fuzzer)
endfunction()
