# Warnings, sanitizers and speed of the build, the same for every target.
option(NERIO_SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)

# Checkouts in different folders share the compiler cache: objects hold no path of the folder they were made in.
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}=.)
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=true
                                  CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_PCH_EXTSUM=true
                                  ${CMAKE_SOURCE_DIR}/tools/cached.sh)
endif()

find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

add_compile_options(-Wall -Wextra -Werror -Wnon-virtual-dtor -Woverloaded-virtual -Wsuggest-override
                    -Wno-missing-field-initializers -g1)
if(CMAKE_CXX_COMPILER_ID MATCHES Clang)
  add_compile_options(-Wno-potentially-evaluated-expression) # typeid(*ref)
endif()

if(NERIO_SANITIZE)
  # g++ 12 then warns of uninitialised values inside its own <regex>.
  add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer
                      -Wno-maybe-uninitialized)
  add_link_options(-fsanitize=address,undefined)
endif()
