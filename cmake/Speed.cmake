# Fewer times the same headers: what many files open is compiled once, and a fresh build takes whole folders at once.
option(NERIO_BATCHES "Compile the files of a folder together: fast from nothing, slow after a change" OFF)

# What most files of a library open. Headers are named as the code names them, and a file still includes what it uses.
# The name of another library instead means its headers.
function(precompile target)
  if(TARGET "${ARGN}")
    target_precompile_headers(${target} REUSE_FROM ${ARGN})
  else()
    list(TRANSFORM ARGN REPLACE "(.+)" "<\\1>")
    target_precompile_headers(${target} PRIVATE ${ARGN})
  endif()
endfunction()
set(CMAKE_PCH_PROLOGUE "") # or our own headers would count as the system's, whose warnings don't show

# Names in anonymous namespaces are unique in a folder, so its files can be compiled as one.
# Warnings are left to builds that take file by file: g++ 12 sees some in a batch that aren't there.
function(batch_folders target)
  if(NOT NERIO_BATCHES)
    return()
  endif()
  set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
  target_compile_options(${target} PRIVATE -w)
  get_target_property(sources ${target} SOURCES)
  foreach(source ${sources})
    cmake_path(GET source PARENT_PATH folder)
    cmake_path(RELATIVE_PATH folder BASE_DIRECTORY ${CMAKE_SOURCE_DIR})
    string(MAKE_C_IDENTIFIER ${folder} folder)
    math(EXPR ${folder} "${${folder}} + 1")
    math(EXPR batch "${${folder}} / 16")
    set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${folder}_${batch})
  endforeach()
endfunction()
