# The packaged databases, made from the SQL in assets/databases/. The game copies them into the player's folder.
find_program(SQLITE3_SHELL sqlite3 REQUIRED)

# The arguments after the name are its scripts, which run in that order.
function(packaged_database name)
  list(TRANSFORM ARGN REPLACE "(.+)" "${CMAKE_SOURCE_DIR}/assets/databases/\\1.sql" OUTPUT_VARIABLE source)
  list(TRANSFORM ARGN REPLACE "(.+)" ".read \\1.sql" OUTPUT_VARIABLE reading)
  set(folder ${CMAKE_BINARY_DIR}/assets/databases)
  add_custom_command(
    OUTPUT ${folder}/${name}.sqlite
    COMMAND ${CMAKE_COMMAND} -E make_directory ${folder}
    COMMAND ${CMAKE_COMMAND} -E rm -f ${folder}/${name}.part
    COMMAND ${SQLITE3_SHELL} -bail ${folder}/${name}.part ${reading}
    COMMAND ${CMAKE_COMMAND} -E rename ${folder}/${name}.part ${folder}/${name}.sqlite
    DEPENDS ${source}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}/assets/databases
    COMMENT "Making ${name}.sqlite"
    VERBATIM)
  set(databases ${databases} ${folder}/${name}.sqlite PARENT_SCOPE)
endfunction()

packaged_database(pellorpop progress)
packaged_database(pellorpopse progress)
packaged_database(pellorpopdlc progress)
packaged_database(stackwin stackwin)
packaged_database(brackenhold_db brackenhold_db)
packaged_database(brackenhold_db_hack brackenhold_db brackenhold_db_hack)

add_custom_target(databases DEPENDS ${databases})
add_dependencies(game databases)
