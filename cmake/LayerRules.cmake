# Checks that each layer includes only those below it: the engine no other, the framework only the engine, rules no
# screens. A forbidden include stops CMake, before other code can come to depend on it.

function(tessaril_forbid_include folder pattern why)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${folder}/*.h ${folder}/*.cpp)
  foreach(file IN LISTS files)
    file(STRINGS ${file} crossing REGEX "^[ \t]*#[ \t]*include[ \t]*${pattern}")
    if(crossing)
      message(FATAL_ERROR "${file}: ${crossing}\n${why}")
    endif()
  endforeach()
endfunction()

set(above "game|services|ui|tutorials|console|start")
tessaril_forbid_include(engine "\"(framework|${above})/" "The engine includes nothing from above it.")
tessaril_forbid_include(framework "\"(${above})/" "The framework includes only itself and the engine.")
tessaril_forbid_include(game "\"(ui|tutorials|console|start)/" "Rules know no screens: publish an event, and have the screen listen.")
tessaril_forbid_include(ui "\"(tutorials|console|start)/" "Tutorials point at screens, not the other way round.")
tessaril_forbid_include(services "\"(game|ui|tutorials|console|start)/" "Services know no game: publish an event, and have the game listen.")
tessaril_forbid_include(tutorials "\"(console|start)/" "Only the start knows the console.")
tessaril_forbid_include(console "\"start/" "The start makes the console known to files, not the other way round.")
