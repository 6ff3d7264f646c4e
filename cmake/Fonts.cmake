# Phones lack the game's typeface, so the application carries the signs of its own texts as ":/fonts/<name>.otf". Those of
# what players write come from the system.
find_program(FC_MATCH fc-match REQUIRED)
find_program(HB_SUBSET hb-subset REQUIRED)
set(signs 20-7E,A0-24F,2010-2044,2605,3000-3011,FF01-FF5E)

set(folder ${CMAKE_BINARY_DIR}/fonts)
file(MAKE_DIRECTORY ${folder})
set(files)
foreach(face SC KR)  # platform/view/Fonts.cpp tells what for
  foreach(weight regular bold)
    execute_process(COMMAND ${FC_MATCH} -f "%{file};%{index};%{family}" "Noto Sans CJK ${face}:${weight}"
                    OUTPUT_VARIABLE found COMMAND_ERROR_IS_FATAL ANY)
    list(GET found 0 font)
    list(GET found 1 index)
    if(NOT found MATCHES "Noto Sans CJK ${face}")
      message(FATAL_ERROR "The font Noto Sans CJK ${face} is missing.")
    endif()
    set(file ${folder}/${face}-${weight}.otf)
    add_custom_command(OUTPUT ${file}
      COMMAND ${HB_SUBSET} --face-index=${index} --unicodes=${signs} --output-file=${file} ${font} DEPENDS ${font} VERBATIM)
    list(APPEND files ${file})
  endforeach()
endforeach()
qt_add_resources(view carried_fonts PREFIX /fonts BASE ${folder} FILES ${files})
