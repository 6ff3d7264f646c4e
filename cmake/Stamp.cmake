# Packages and the application come together only with the same stamp. It stands for all that a package is made
# against: the shared headers, the compiler and its flags, and the names of the pictures, clips and sounds that the
# application carries. Sources, artwork, comments and the numbers in src/terms may change without it.
set(inputs)
foreach(layer ${SHARED_LAYERS})
  get_target_property(sources ${layer} SOURCES)
  list(FILTER sources INCLUDE REGEX "\\.h$")
  list(APPEND inputs ${sources})
endforeach()
list(APPEND inputs ${CMAKE_SOURCE_DIR}/art/carried/pictures.tsv ${CMAKE_SOURCE_DIR}/art/clips/Carried.cpp
     ${CMAKE_SOURCE_DIR}/art/clips/Marks.cpp
     ${CMAKE_SOURCE_DIR}/art/sounds/Effects.cpp)

string(TOUPPER "${CMAKE_BUILD_TYPE}" type)
get_property(flags DIRECTORY PROPERTY COMPILE_OPTIONS)
list(FILTER flags EXCLUDE REGEX "^-W|^--param|pch")
set(tools "${CMAKE_CXX_COMPILER_ID} ${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_SYSTEM_PROCESSOR} Qt ${Qt6_VERSION}
${CMAKE_CXX_STANDARD} ${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}} ${flags}")

set(STAMP_FILE ${CMAKE_BINARY_DIR}/Stamp.cpp)
list(JOIN inputs "\n" lines)
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/stamp_inputs.txt CONTENT "${tools}\n--\n${lines}\n" @ONLY)
add_custom_command(OUTPUT ${STAMP_FILE}
  COMMAND ${CMAKE_COMMAND} -P ${CMAKE_SOURCE_DIR}/cmake/make_stamp.cmake ${CMAKE_BINARY_DIR}/stamp_inputs.txt ${STAMP_FILE}
  DEPENDS cmake/make_stamp.cmake ${CMAKE_BINARY_DIR}/stamp_inputs.txt ${inputs} VERBATIM)
target_sources(core PRIVATE ${STAMP_FILE})
