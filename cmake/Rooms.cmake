# A room is one library of src/. Its include root holds nothing but the room itself, so a header of a room
# above it can't be found: an upward include doesn't compile.
function(add_room name)
  cmake_parse_arguments(ROOM "" "" "USES" ${ARGN})
  set(root ${CMAKE_BINARY_DIR}/include/${name})
  file(MAKE_DIRECTORY ${root})
  file(CREATE_LINK ${CMAKE_CURRENT_SOURCE_DIR}/${name} ${root}/${name} SYMBOLIC)

  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${name}/*.cpp)
  add_library(${name} STATIC ${sources})
  target_include_directories(${name} PUBLIC ${root})
  target_link_libraries(${name} PUBLIC ${ROOM_USES})
endfunction()

# Classes register themselves by static objects, which a linker drops from plain static libraries.
function(link_rooms target)
  target_link_libraries(${target} PRIVATE ${ARGN})
  set_target_properties(${target} PROPERTIES LINK_LIBRARY_OVERRIDE "WHOLE_ARCHIVE,engine,app,device,game")
endfunction()
