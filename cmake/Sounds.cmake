# The short sounds travel inside the program as ":/sounds/<name>.wav". The build draws them when a recipe has changed.
host_program(draw_sounds art/sounds/program/draw.cpp sounds)

set(recipes ${CMAKE_SOURCE_DIR}/art/sounds/Effects.cpp)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${recipes})
file(READ ${recipes} text)
string(REGEX MATCHALL "{\"[A-Za-z0-9]+\", [0-9]+," rows "${text}")

set(folder ${CMAKE_BINARY_DIR}/sounds)
file(MAKE_DIRECTORY ${folder})
set(files)
set(entries)
foreach(row ${rows})
  string(REGEX REPLACE "^{\"([^\"]+)\".*" "\\1.wav" file ${row})
  list(APPEND files ${folder}/${file})
  string(APPEND entries "<file>${file}</file>")
endforeach()
file(CONFIGURE OUTPUT ${folder}/carried_sounds.qrc
     CONTENT "<RCC><qresource prefix=\"/sounds\">${entries}</qresource></RCC>")

add_custom_command(OUTPUT ${files} COMMAND draw_sounds ${folder} DEPENDS draw_sounds VERBATIM)
qt_add_big_resources(carried_sounds ${folder}/carried_sounds.qrc OPTIONS --no-compress)
target_sources(village ${OWN_SOURCES} ${carried_sounds})
