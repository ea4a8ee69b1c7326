#pragma once

#include "engine/core/action.h"
#include "engine/core/ref.h"

// The namespaces that the whole game sees without naming them. What else a file uses, it includes itself.
namespace NerioGame {

using namespace engine;

}

namespace MatchGame {

using namespace engine;
using namespace NerioGame;

// The puzzle's pieces and its board know each other, and what surrounds them knows both.
namespace Scenes {
}
namespace Common {
using namespace Scenes;
}
namespace Scenes {
using namespace Common;
}
namespace UI {
using namespace Common;
}

} // namespace MatchGame
