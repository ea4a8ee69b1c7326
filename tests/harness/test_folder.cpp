/*
 * Makes a new folder with a unique name for a test.
 */
#include "tests/harness/test_folder.h"

#include <stdlib.h>

#include <gtest/gtest.h>

namespace engine {

TestFolder::TestFolder() : path(testing::TempDir() + "nerio-XXXXXX")
{
    mkdtemp(path.data());
}

} // namespace engine
