# Renders every score under assets/sounds into an Ogg Vorbis file of the same name beside the executables.
pkg_check_modules(Synth REQUIRED IMPORTED_TARGET fluidsynth vorbisenc vorbis ogg)
find_file(SOUNDFONT TimGM6mb.sf2 PATHS /usr/share/sounds/sf2 REQUIRED)

sources_under(soundgen_sources tools/soundgen)
add_executable(soundgen ${soundgen_sources})
target_include_directories(soundgen PRIVATE tools)
target_link_libraries(soundgen PRIVATE PkgConfig::Common PkgConfig::Synth)
target_compile_options(soundgen PRIVATE $<$<CONFIG:Quick>:-O1>)

file(GLOB_RECURSE scores CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${source_pattern}/assets/sounds/*.score)
foreach(score ${scores})
  string(REGEX REPLACE "\\.score$" ".ogg" sound ${CMAKE_BINARY_DIR}/${score})
  # FluidSynth brings GLib and other libraries that keep memory until the end, which is no leak of ours.
  add_custom_command(OUTPUT ${sound} DEPENDS soundgen ${score} COMMENT "Rendering ${score}" VERBATIM
                     COMMAND env ASAN_OPTIONS=detect_leaks=0 $<TARGET_FILE:soundgen> ${SOUNDFONT} ${CMAKE_SOURCE_DIR}/${score} ${sound})
  list(APPEND sounds ${sound})
endforeach()
add_custom_target(sounds DEPENDS ${sounds})
add_dependencies(mitzlings-tumble sounds)
