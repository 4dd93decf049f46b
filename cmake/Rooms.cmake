# Every folder of the tree is a room: one small static library of all its sources.
#   room(NAME LINKS other rooms and libraries ... [FOLDERS those below that belong to it])

add_library(glimora_flags INTERFACE)
target_include_directories(glimora_flags INTERFACE ${PROJECT_SOURCE_DIR}/src)
target_compile_options(glimora_flags INTERFACE
    -Wall -Wextra -Wpedantic -Werror -Wno-missing-field-initializers -Wno-unused-parameter
    -ffp-contract=off -fno-fast-math)
target_link_options(glimora_flags INTERFACE -fuse-ld=lld)
if(GLIMORA_SANITIZE)
    target_compile_options(glimora_flags INTERFACE
        -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer -g1)
    target_link_options(glimora_flags INTERFACE -fsanitize=address,undefined)
endif()

function(room name)
    cmake_parse_arguments(ROOM "" "" "LINKS;FOLDERS" ${ARGN})
    list(TRANSFORM ROOM_FOLDERS APPEND /*.cpp)
    file(GLOB sources CONFIGURE_DEPENDS *.cpp ${ROOM_FOLDERS})
    list(FILTER sources EXCLUDE REGEX "/main.cpp$")  # belongs to a program
    add_library(${name} STATIC ${sources})
    target_link_libraries(${name} PUBLIC glimora_flags ${ROOM_LINKS})
    set_property(GLOBAL APPEND PROPERTY GLIMORA_ROOMS ${name})
    set_target_properties(${name} PROPERTIES ROOM_LINKS "${ROOM_LINKS}")
endfunction()

# What every source may use without asking. Not precompiled: ccache then serves all work trees from one store.
foreach(header algorithm functional map memory optional string string_view unordered_map vector)
    target_compile_options(glimora_flags INTERFACE "SHELL:-include ${header}")
endforeach()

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
        target_sources(${target} PRIVATE $<TARGET_OBJECTS:${room}>)
        get_target_property(links ${room} ROOM_LINKS)
        list(APPEND open ${links})
    endwhile()
    target_link_libraries(${target} PRIVATE ${ARGN} glimora_flags)
endfunction()
