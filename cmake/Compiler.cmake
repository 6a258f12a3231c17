# How everything is compiled: the language, the warnings, the build types and the cache.
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

if(NOT CMAKE_BUILD_TYPE)
  set(CMAKE_BUILD_TYPE Release)
endif()
# CMake's own level gives way to ours, and ours to one that is asked for.
if(CMAKE_CXX_FLAGS_RELEASE STREQUAL "-O3 -DNDEBUG")
  set(CMAKE_CXX_FLAGS_RELEASE "-O2 ${CMAKE_CXX_FLAGS}")
endif()
set(CMAKE_CXX_FLAGS_QUICK "-D_GLIBCXX_ASSERTIONS")
set(CMAKE_CXX_FLAGS_SANITIZE "-g1 -D_GLIBCXX_ASSERTIONS -fsanitize=address,undefined -fno-sanitize-recover=all")

if(DEVELOPER_BUILD)
  add_compile_options(-Wall -Wextra -Werror -Wno-missing-field-initializers)
endif()

find_program(CCACHE ccache)
if(CCACHE AND NOT CMAKE_CXX_COMPILER_LAUNCHER AND CMAKE_CXX_COMPILER_ID STREQUAL "Clang")
  # These let the cache serve files that use a precompiled header. It serves several checkouts only where they are
  # mounted at the same path, since that header names its own.
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1
      CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
  add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
endif()

# Ninja cannot read these in the compiler's lists of headers, and would compile everything at every start.
if(CMAKE_SOURCE_DIR MATCHES "['&*^?`]")
  list(PREPEND CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_SOURCE_DIR}/cmake/compile-readably)
endif()

# This folder as a part of a pattern, where brackets in its name would have a meaning.
string(REGEX REPLACE "[][]" "[\\0]" source_pattern "${CMAKE_SOURCE_DIR}")

# Every source file under the given folders.
function(sources_under result)
  list(TRANSFORM ARGN REPLACE "(.+)" "${source_pattern}/\\1/*.cpp")
  file(GLOB_RECURSE found CONFIGURE_DEPENDS ${ARGN})
  set(${result} ${found} PARENT_SCOPE)
endfunction()
