/*
 * Decides whether a mark is shown by testing its list of conditions against the wardrobe's data.
 * The test runs when the component is activated and again at each RefreshRedDot event, so whoever
 * changes that data has to send the event for visible marks to follow. Conditions read the shared
 * WardrobeManager and the proxy's model and change neither.
 */
#include "game/dressup/wardrobe_ui/red_dot_manager.h"

#include <algorithm>

#include "engine/io/preferences.h"
#include "game/data/rows/dr_wardrobe_background.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/dressup/wardrobe_ui/dress_item.h"
#include "game/framework/event_manager.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"

namespace NerioGame {

REGISTER_TYPE(RedDotManager);

static const WardrobeData& Wardrobe()
{
    return ProxyManager::WardrobeProxy()->Model();
}

static bool HasNewParts(const WardrobeData& data)
{
    // A character can be listed with no parts left, so the presence of an entry alone isn't news.
    for (auto& [character, parts] : data.redDotSkinDict) {
        if (!parts.empty()) return true;
    }
    return false;
}

void RedDotManager::Created()
{
    listening.To(Constant::Event::RefreshRedDot, Bind(this, &RedDotManager::OnRefreshRedDot));
    mReddot->Owner().SetActive(false);
    // The second image is optional, unlike mReddot. Both start hidden, and activation then shows
    // the right one.
    if (mRedNew) mRedNew->Owner().SetActive(false);
}

void RedDotManager::OnRefreshRedDot()
{
    // One condition that holds is enough; an empty list hides the mark.
    ShowRedDot(std::ranges::any_of(mRedDotTypeList, [this](RedDotType type) { return Holds(type); }));
}

void RedDotManager::ShowRedDot(bool show)
{
    (newWord ? mRedNew : mReddot)->Owner().SetActive(show);
}

bool RedDotManager::HasNewPart(int32_t character, int32_t part) const
{
    auto& wardrobe = WardrobeManager::Instance();
    // The dictionary is keyed by the id as text, so character 2001 is looked up as "2001".
    auto* marked = Wardrobe().redDotSkinDict.Find(std::to_string(character));
    return wardrobe.GetRedDotWardrobePart(character, part) || (marked && Contains(*marked, part));
}

bool RedDotManager::HasNewBackground(int32_t part) const
{
    auto& wardrobe = WardrobeManager::Instance();
    // Backgrounds count only for the DressBg part, and only those that have a row and also stand
    // in the red list.
    return part == static_cast<int32_t>(WardrobePart::DressBg) &&
           std::ranges::any_of(wardrobe.GetDRWardrobeBackgrounds(), [&](auto& background) {
               return Contains(Wardrobe().unlockWardrobeBgRedList, background->Id);
           });
}

bool RedDotManager::Holds(RedDotType type) const
{
    using enum RedDotType;
    auto& wardrobe = WardrobeManager::Instance();
    const WardrobeData& data = Wardrobe();
    // While no character is unlocked, the conditions joined with this stay false whatever else is
    // stored.
    bool hasCharacters = !data.unlockCharactersList.empty();
    auto anyPart = [this](auto&& isNew) { return std::ranges::any_of(wardrobePartList, isNew); };
    auto anyCharming = [&](auto&& holds) { return std::ranges::any_of(wardrobe.CharmCharacterId, holds); };
    switch (type) {
    case story: return Preferences::GetInt("storiesRedPoint") == 0;
    case newCharacters: return hasCharacters && !data.redDotCharaList.empty();
    case newWardrobePart:
        // The second half isn't tied to hasCharacters: a marked garment of a charm character is
        // enough by itself.
        return (hasCharacters && HasNewParts(data)) || anyCharming([&](int32_t character) {
                   return anyPart([&](int32_t part) { return wardrobe.GetRedDotWardrobePart(character, part); });
               });
    case newCharactersId: return Contains(data.redDotCharaList, characterId);
    // Asks about the character on show, whereas newWardrobePartList2 asks about characterId.
    case newWardrobePartId: return HasNewPart(wardrobe.ShowCharcterId, wardrobePart) || HasNewBackground(wardrobePart);
    case charmReward: return hasCharacters && wardrobe.CheckHaveAnyCharmRewardCanGet(characterId);
    case newWardrobeId: {
        // The garment comes from the DressItem on the parent object; without a parent or such a
        // component nothing is marked.
        auto item = Owner().Parent() ? Owner().Parent()->Get<DressItem>() : nullptr;
        return item && wardrobe.GetRedDotWardrobeId(item->itemId);
    }
    case newWardrobePartList:
        // The garments are checked for each part in the list, but the background only for the
        // single wardrobePart.
        return anyPart([&](int32_t part) { return HasNewPart(wardrobe.ShowCharcterId, part); }) ||
               HasNewBackground(wardrobePart);
    case allcharmReward:
        return hasCharacters &&
               anyCharming([&](int32_t character) { return wardrobe.CheckHaveAnyCharmRewardCanGet(character); });
    case newWardrobePartList2: return anyPart([&](int32_t part) { return HasNewPart(characterId, part); });
    }
    return false;
}

} // namespace NerioGame
