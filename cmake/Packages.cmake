# package(NAME [VERSION ...] FOLDERS ...)
#
# Makes the module package NAME.pak of some folders of src/modules/, which may include all shared code. The list of packages
# keeps the order of these calls; the first is the one that shows the login screen. Players fetch a package anew when its
# version has grown. On phones a package is a part of the application.
set(PACKAGE_VERSION 1.18)  # of the packages that name none
set(PACKAGE_FOLDER ${CMAKE_BINARY_DIR}/packages)
file(MAKE_DIRECTORY ${PACKAGE_FOLDER})
file(WRITE ${PACKAGE_FOLDER}/versions.tsv "")

if(NOT PHONE)
  add_executable(pack cmake/pack.cpp)
  target_link_libraries(pack PRIVATE village signing_key)
endif()

add_custom_target(packages)

function(package name)
  cmake_parse_arguments(ARG "" "VERSION" "FOLDERS" ${ARGN})
  if(NOT ARG_VERSION)
    set(ARG_VERSION ${PACKAGE_VERSION})
  endif()
  layer(${name} FOLDERS ${ARG_FOLDERS} USES ${SHARED_LAYERS})
  if(PHONE)
    target_sources(village INTERFACE $<TARGET_OBJECTS:${name}>)
    return()
  endif()

  add_library(${name}_library MODULE)
  target_link_libraries(${name}_library PRIVATE ${name} village)
  set_target_properties(${name}_library PROPERTIES LINKER_LANGUAGE CXX PREFIX "" OUTPUT_NAME ${name}
                        LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/libraries)

  set(file ${PACKAGE_FOLDER}/${name}.pak)
  add_custom_command(OUTPUT ${file}
    COMMAND pack ${name} ${ARG_VERSION} $<TARGET_FILE:${name}_library> ${file}
    DEPENDS pack ${name}_library ${STAMP_FILE} ${SIGNING_KEY_FILE} VERBATIM)
  add_custom_target(${name}_package ALL DEPENDS ${file})
  add_dependencies(packages ${name}_package)
  set_property(GLOBAL APPEND PROPERTY PACKAGE_LIBRARIES ${name}_library)
  file(APPEND ${PACKAGE_FOLDER}/versions.tsv "${name}\t${ARG_VERSION}\n")
endfunction()
