# The key that signs packages and clips. A build on a developer's machine makes one of its own, outside the source
# tree and shared by all build folders; a release names its key file.
set(SIGNING_KEY "" CACHE FILEPATH "Secret key file of a release (64 hexadecimal digits); empty: a key of this machine")

function(make_signing_key file)
  get_filename_component(folder ${file} DIRECTORY)
  file(MAKE_DIRECTORY ${folder})
  file(CHMOD ${folder} PERMISSIONS OWNER_READ OWNER_WRITE OWNER_EXECUTE)
  file(LOCK ${folder} DIRECTORY GUARD FUNCTION TIMEOUT 30)  # several builds may start at once
  if(NOT EXISTS ${file})
    file(READ /dev/urandom seed LIMIT 32 HEX)
    file(WRITE ${file}.new ${seed})
    file(RENAME ${file}.new ${file})
  endif()
endfunction()

set(SIGNING_KEY_FILE ${SIGNING_KEY})
if(NOT SIGNING_KEY_FILE)
  set(data $ENV{XDG_DATA_HOME})
  if(NOT data)
    set(data $ENV{HOME}/.local/share)
  endif()
  set(SIGNING_KEY_FILE ${data}/village-of-eighteen/signing.key)
  make_signing_key(${SIGNING_KEY_FILE})
endif()
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${SIGNING_KEY_FILE})

# Whoever signs links this, includes SigningKey.h and finds the key file's path in SIGNING_KEY. Were it a flag of the
# compiler, another path would mean to compile all of their sources anew.
add_library(signing_key INTERFACE)
target_include_directories(signing_key INTERFACE ${CMAKE_BINARY_DIR}/signing)
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/signing/SigningKey.h CONTENT [[
#pragma once
inline constexpr char SIGNING_KEY[] = "@SIGNING_KEY_FILE@";
]] @ONLY)

# The shared code gets the public half.
host_program(public_key cmake/public_key.cpp PkgConfig::sodium)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/PublicKey.cpp
  COMMAND public_key ${SIGNING_KEY_FILE} > ${CMAKE_BINARY_DIR}/PublicKey.cpp
  DEPENDS public_key ${SIGNING_KEY_FILE} VERBATIM)
target_sources(core PRIVATE ${CMAKE_BINARY_DIR}/PublicKey.cpp)
