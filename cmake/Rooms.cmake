# A folder of the tree is a room, with or without those below: one small static library of all its sources.
#   room(NAME LINKS other rooms and libraries ... [FOLDERS those below that belong to it]
#        [ALONE sources that don't get on with others])

set(flags -Wall -Wextra -Wpedantic -Werror -Wno-missing-field-initializers -Wno-unused-parameter
    -ffp-contract=off -fno-fast-math -fPIC -pthread)
add_library(glimora_flags INTERFACE)
target_link_options(glimora_flags INTERFACE -fuse-ld=lld -pthread)
if(GLIMORA_FUZZ)
    list(APPEND flags -fsanitize=fuzzer-no-link)
endif()
if(GLIMORA_SANITIZE)
    # A pointer that leads nowhere is met by the first; checking it twice costs a fifth of the build.
    list(APPEND flags -fsanitize=address,undefined -fno-sanitize=null,alignment,object-size
        -fno-sanitize-recover=undefined -fno-omit-frame-pointer -g1)
    # Programs at a fixed address start faster, and tests start hundreds. Many are linked at once, each on one core.
    target_link_options(glimora_flags INTERFACE -fsanitize=address,undefined -no-pie -Wl,-O0,--threads=1)
endif()
target_include_directories(glimora_flags INTERFACE ${PROJECT_SOURCE_DIR}/src)
target_compile_options(glimora_flags INTERFACE ${flags})

# src/Common.h is there for every source without asking, precompiled; tests have their framework with it.
string(TOUPPER "${CMAKE_BUILD_TYPE}" type)
separate_arguments(type_flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
set(compile ${CMAKE_CXX_COMPILER} -std=c++20 ${type_flags} ${flags} -x c++-header)
file(GLOB installed_packages /var/lib/dpkg/status)  # other systems have none
foreach(header Common TestCommon)
    set(source ${PROJECT_SOURCE_DIR}/src/Common.h)
    if(header STREQUAL TestCommon)
        list(APPEND compile -DGTEST_HAS_PTHREAD=1 -include gtest/gtest.h)
    endif()
    set(output ${PROJECT_BINARY_DIR}/${header}.pch)
    # Packages that came or went since may have changed what it includes, whose files keep old dates.
    add_custom_command(OUTPUT ${output} DEPENDS ${source} ${installed_packages} VERBATIM
        COMMAND ${PROJECT_SOURCE_DIR}/cmake/precompile.sh ${source} ${output} ${compile})
    add_custom_target(${header} DEPENDS ${output})
endforeach()
set(header $<IF:$<BOOL:$<TARGET_PROPERTY:IS_TEST>>,TestCommon,Common>)
target_compile_options(glimora_flags INTERFACE
    "$<$<NOT:$<BOOL:$<TARGET_PROPERTY:NOTHING_PRECOMPILED>>>:-include-pch;${PROJECT_BINARY_DIR}/${header}.pch>")

# find_files(RESULT PATTERNS ...): those below this folder. Its own path may have brackets, which patterns take for signs.
function(find_files result)
    string(REGEX REPLACE "[][*?]" "[\\0]" here ${CMAKE_CURRENT_SOURCE_DIR})
    list(TRANSFORM ARGN PREPEND ${here}/ OUTPUT_VARIABLE patterns)
    file(GLOB files CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${patterns})
    set(${result} ${files} PARENT_SCOPE)
endfunction()

# Each folder below that has a CMakeLists.txt adds its own; their names are then in rooms.
function(add_rooms)
    find_files(rooms */CMakeLists.txt)
    list(TRANSFORM rooms REPLACE "/CMakeLists.txt" "")
    foreach(room ${rooms})
        add_subdirectory(${room})
    endforeach()
    set(rooms ${rooms} PARENT_SCOPE)
endfunction()

# Several sources are compiled as one, which takes a third of the time: what a source keeps to itself needs a name that is
# its own among them. For tests they are fewer, as somebody waits for each change.
set(together 64)
if(GLIMORA_SANITIZE)
    set(together 7)
endif()

# join_sources(RESULT NAME NUMBER sources ...): as many at a time in a file that includes them.
function(join_sources result name number)
    set(sources ${ARGN})
    set(joined)
    # Named from src, so that ccache knows them in each work tree.
    file(RELATIVE_PATH here ${PROJECT_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
    while(sources)
        list(SUBLIST sources 0 ${number} group)
        list(REMOVE_ITEM sources ${group})
        list(TRANSFORM group REPLACE "(.+)" "#include \"../${here}/\\1\"\n")
        string(JOIN "" content ${group})
        list(LENGTH joined index)
        set(output ${CMAKE_CURRENT_BINARY_DIR}/${name}_${index}.cpp)
        file(CONFIGURE OUTPUT ${output} CONTENT "${content}" @ONLY)
        list(APPEND joined ${output})
    endwhile()
    set(${result} ${joined} PARENT_SCOPE)
endfunction()

function(room name)
    cmake_parse_arguments(ROOM "" "" "LINKS;FOLDERS;ALONE" ${ARGN})
    list(TRANSFORM ROOM_FOLDERS APPEND /*.cpp)
    find_files(sources *.cpp ${ROOM_FOLDERS})
    list(FILTER sources EXCLUDE REGEX "^main.cpp$")  # belongs to a program
    list(REMOVE_ITEM sources "" ${ROOM_ALONE})
    join_sources(sources ${name} ${together} ${sources})
    add_library(${name} STATIC ${sources} ${ROOM_ALONE})
    add_dependencies(${name} Common)
    target_link_libraries(${name} PUBLIC glimora_flags ${ROOM_LINKS})
    # Games and tests spend most of their time in these; the others are compiled faster with less of it.
    # clang would refuse these two the same precompiled header, which has nothing that depends on it.
    file(RELATIVE_PATH folder ${PROJECT_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
    if(folder MATCHES "^src/(engine|world|content|profile|battle|platform|server/core)")
        target_compile_options(${name} PRIVATE "SHELL:-O2 -Xclang -fno-validate-pch")
    endif()
    set_property(GLOBAL APPEND PROPERTY GLIMORA_ROOMS ${name})
    set_target_properties(${name} PROPERTIES ROOM_LINKS "${ROOM_LINKS}")
endfunction()

# Links a program with rooms and all that they rest on, whole: components register themselves by name, and the linker
# would drop those that no code names.
function(link_rooms target)
    set(open ${ARGN})
    set(seen)
    while(open)
        list(POP_FRONT open room)
        get_property(known GLOBAL PROPERTY GLIMORA_ROOMS)
        if(room IN_LIST seen OR NOT room IN_LIST known)
            continue()
        endif()
        list(APPEND seen ${room})
        get_target_property(links ${room} ROOM_LINKS)
        list(APPEND open ${links})
    endwhile()
    # Of what several sources compile, the linker keeps the first: the optimized rooms are below.
    list(REVERSE seen)
    list(TRANSFORM seen REPLACE "(.+)" "$<TARGET_OBJECTS:\\1>")
    target_sources(${target} PRIVATE ${seen})
    target_link_libraries(${target} PRIVATE ${ARGN} glimora_flags)
    add_dependencies(${target} Common TestCommon)
    # Tests are waited for after each change: what they don't start is compiled with them, but linked only when asked for.
    if(GLIMORA_SANITIZE AND NOT target MATCHES "^(test_.*|drive|glimora-server)$")
        set_target_properties(${target} PROPERTIES EXCLUDE_FROM_ALL ON)
        add_custom_target(${target}_compiled ALL DEPENDS $<TARGET_OBJECTS:${target}>)
    endif()
endfunction()
