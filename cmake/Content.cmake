# The game's content, made from assets/ by tools/content. It runs with every build and makes only what changed and what
# no checkout has made before.
add_custom_target(game_content ALL
  COMMAND content ${CMAKE_SOURCE_DIR}/assets ${CMAKE_BINARY_DIR} $ENV{HOME}/.cache/nerio
          ${CMAKE_SOURCE_DIR}/tools/content
  COMMENT "Content" VERBATIM)

# What only the game knows of its templates: classes, fields and operations
add_custom_target(game_templates ALL COMMAND templates ${CMAKE_SOURCE_DIR}/assets COMMENT "Templates" VERBATIM)
add_dependencies(game_templates game_content)
add_dependencies(nerio game_templates)

foreach(reader nerio shot start_speed weight)
  if(TARGET ${reader})
    add_dependencies(${reader} game_content)
  endif()
endforeach()
