# How the library is linked: it exports the public functions under their plain names, and nothing else.

function(qrai_link_for_linux library)
  set(exports ${PROJECT_SOURCE_DIR}/src/exports.map)
  set_target_properties(${library} PROPERTIES LINK_DEPENDS ${exports})
  target_link_options(${library} PRIVATE -Wl,--version-script=${exports} -Wl,--as-needed)
  if(NOT QRAI_SANITIZE)
    target_link_options(${library} PRIVATE -Wl,--no-undefined)
  endif()
endfunction()

function(qrai_link_for_windows library)
  set_target_properties(${library} PROPERTIES PREFIX "")
  if(QRAI_PROCESSOR STREQUAL x86)
    # Compilers call a __stdcall function name@bytes. The DLL exports it without that, and the import library translates.
    set(exports ${CMAKE_CURRENT_BINARY_DIR}/qrai.def)
    target_link_options(${library} PRIVATE -Wl,--kill-at -Wl,--output-def,${exports})
    add_custom_command(TARGET ${library} POST_BUILD VERBATIM
      COMMAND ${CMAKE_COMMAND} -D EXPORTS=${exports} -D DLLTOOL=${CMAKE_DLLTOOL} -D DLL=$<TARGET_FILE_NAME:${library}>
        -D IMPORT_LIBRARY=$<TARGET_LINKER_FILE:${library}> -P ${PROJECT_SOURCE_DIR}/cmake/import_library.cmake)
  endif()
endfunction()
