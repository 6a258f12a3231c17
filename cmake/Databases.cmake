# The packaged databases, made from the SQL in assets/databases/. The game copies them into the player's folder.
find_program(SQLITE3_SHELL sqlite3 REQUIRED)

function(packaged_database name script)
  set(source ${CMAKE_SOURCE_DIR}/assets/databases/${script}.sql)
  set(folder ${CMAKE_BINARY_DIR}/assets/databases)
  add_custom_command(
    OUTPUT ${folder}/${name}.sqlite
    COMMAND ${CMAKE_COMMAND} -E make_directory ${folder}
    COMMAND ${CMAKE_COMMAND} -E rm -f ${folder}/${name}.part
    COMMAND ${SQLITE3_SHELL} -bail ${folder}/${name}.part < ${source}
    COMMAND ${CMAKE_COMMAND} -E rename ${folder}/${name}.part ${folder}/${name}.sqlite
    DEPENDS ${source}
    COMMENT "Making ${name}.sqlite")
  set(databases ${databases} ${folder}/${name}.sqlite PARENT_SCOPE)
endfunction()

packaged_database(pellorpop progress)
packaged_database(pellorpopse progress)
packaged_database(pellorpopdlc progress)
packaged_database(stackwin stackwin)

add_custom_target(databases DEPENDS ${databases})
add_dependencies(game databases)
