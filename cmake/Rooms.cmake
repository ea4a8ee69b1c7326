# A room is a library of one or more folders of src/. Its include root holds nothing but these, so a header of a room
# above it can't be found: an upward include doesn't compile. The game's floors are rooms as well:
#     add_room(game_data FOLDERS game/data USES game_framework PRECOMPILES game_framework)
function(add_room name)
  cmake_parse_arguments(ROOM "" "WITHOUT" "FOLDERS;USES;PRECOMPILES" ${ARGN})
  if(NOT ROOM_FOLDERS)
    set(ROOM_FOLDERS ${name})
  endif()

  set(root ${CMAKE_BINARY_DIR}/include/${name})
  foreach(folder ${ROOM_FOLDERS})
    cmake_path(GET folder PARENT_PATH above)
    file(MAKE_DIRECTORY ${root}/${above})
    file(CREATE_LINK ${CMAKE_CURRENT_SOURCE_DIR}/${folder} ${root}/${folder} SYMBOLIC)
    file(GLOB_RECURSE found CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${folder}/*.cpp)
    list(APPEND sources ${found})
  endforeach()
  if(ROOM_WITHOUT) # one of its folders
    list(FILTER sources EXCLUDE REGEX "/${ROOM_WITHOUT}/")
  endif()

  add_library(${name} STATIC ${sources})
  target_include_directories(${name} PUBLIC ${root})
  target_link_libraries(${name} PUBLIC ${ROOM_USES})
  precompile(${name} ${ROOM_PRECOMPILES})
  batch_folders(${name})
  set_property(GLOBAL APPEND_STRING PROPERTY ROOMS ",${name}")
endfunction()

# Classes register themselves by static objects, which a linker drops from plain static libraries.
function(link_rooms target)
  get_property(rooms GLOBAL PROPERTY ROOMS)
  target_link_libraries(${target} PRIVATE ${ARGN})
  set_target_properties(${target} PROPERTIES LINK_LIBRARY_OVERRIDE "WHOLE_ARCHIVE${rooms}")
endfunction()
