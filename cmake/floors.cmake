# One object library per floor of src/, from the ground up. Sources are found by folder: adding a file edits
# no list.
add_library(platform INTERFACE)
target_include_directories(platform INTERFACE ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})

# Compiled one by one, as their local names are short: the layout reader, and the unit scripts with their families.
set(apart "/src/(engine/layout|battle/scripts/units/.*)\\.cpp$")

set(GAME_FLOORS)
function(floor name folder)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${folder}/*.cpp)
  foreach(inner ${ARGN})  # folders below this one that are floors of their own
    list(FILTER sources EXCLUDE REGEX "/src/${folder}/${inner}/")
  endforeach()
  join_by_folder(sources "${apart}")
  add_library(${name} OBJECT ${sources})
  target_link_libraries(${name} PUBLIC platform)
  set(GAME_FLOORS ${GAME_FLOORS} ${name} PARENT_SCOPE)
endfunction()

floor(engine engine)
floor(tables tables)
floor(net net)
floor(barrage battle/barrage)
floor(base base)
floor(bridge platform settings)
floor(model model)
floor(effects effects)
floor(ui ui)
floor(dialogs dialogs)
floor(scripts battle/scripts)
floor(battle battle barrage scripts)
floor(features features)
floor(home home)
floor(login login)
floor(handlers handlers)
floor(app app)
