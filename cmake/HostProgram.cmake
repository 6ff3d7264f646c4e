# host_program(NAME SOURCE libraries...): a program that the build itself runs. A build for another machine takes it from
# one for this machine.
set(HOST_PROGRAMS "" CACHE PATH "Folder bin/ of a build for this machine; empty: the programs are built here")

function(host_program name source)
  if(HOST_PROGRAMS)
    add_executable(${name} IMPORTED)
    set_target_properties(${name} PROPERTIES IMPORTED_LOCATION ${HOST_PROGRAMS}/${name})
  else()
    add_executable(${name} ${source})
    target_link_libraries(${name} PRIVATE ${ARGN})
  endif()
endfunction()
