/*
 * Shows one character with her charm or a lock, and leads into her wardrobe on a tap. UpdateInfo
 * compares the player's record of characters already revealed with what WardrobeManager says is
 * unlocked; where only the latter is true, Reveal updates the record and fades her in.
 * ChangeRamImageRT sets the picture apart from that, so a full refresh needs both calls.
 * Everything goes by characterID, which has to be set first.
 */
#include "game/dressup/spare/chara_show_item.h"

#include "engine/core/log.h"
#include "engine/core/rectangle.h"
#include "engine/render/particle_system.h"
#include "engine/tween/tweens.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_character_dir_sys.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/sound_extension.h"
#include "game/dressup/portraits/hero_picture_manager.h"
#include "game/dressup/portraits/picture_capture_util.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe_ui/entrance/character_name.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(CharaShowItem);

using Event = Constant::Event;

// Both are opaque, so the fade between them changes the brightness and not the transparency.
static constexpr Color light{1, 1, 1, 1}, dark{0, 0, 0, 1};

void CharaShowItem::Created()
{
    // Read before ChangeRamImageRT first moves the picture. That method adds its offset to this
    // origin and not to the present position, so repeated calls don't make the picture drift.
    pictureOrigin = m_RImg_Chara->Owner().LocalPosition();
    listening.To(Event::UpdateWardrobeCharm, Bind(this, &CharaShowItem::ShowCharm));
}

void CharaShowItem::ShowCharm()
{
    UpdateCharaCharmValue(WardrobeManager::Instance().GetCharacterCharm(characterID));
}

void CharaShowItem::UpdateCharaCharmValue(int value)
{
    m_Tmp_CharaCharmValue->SetText(std::to_string(value));
}

// --- Coming in

void CharaShowItem::UpdateInfo()
{
    bool wasSeen = ProxyManager::WardrobeOneProxy()->IsCharaUnlock(characterID);
    m_RImg_Chara->SetTint(wasSeen ? light : dark);
    m_Obj_CharaCharmRoot->SetActive(wasSeen);
    m_Img_LockIcon->SetEnabled(!wasSeen);
    ShowCharm();
    // Comes last, because the fade starts from the dark tint set above.
    if (!wasSeen && WardrobeManager::Instance().IsUnlockCharacters(characterID)) Reveal();
}

void CharaShowItem::Reveal()
{
    // Recorded before the fade and not at its end, so the record doesn't depend on the 1.5 seconds
    // running through.
    ProxyManager::WardrobeOneProxy()->UnlockChara(characterID);
    m_Obj_UnlockEffect->SetActive(true);
    m_Img_LockIcon->SetEnabled(false);
    ColorTo(*m_RImg_Chara, light, 1.5f).OnComplete(Bind(this, [this] {
        m_Obj_UnlockEffect->SetActive(false);
        m_Obj_CharaCharmRoot->SetActive(true);
    }));
}

// --- Picture

void CharaShowItem::ChangeRamImageRT()
{
    constexpr int outlineHeight = 290, pictureHeight = 335;
    auto portrait = HeroPictureManager::Instance().GetHeroPicture(characterID);
    m_RImg_Chara->Owner().SetActive(static_cast<bool>(portrait.picture));
    if (!portrait.picture) return;
    m_RImg_Chara->SetSprite(portrait.picture);

    Vec2 size, offset(0);
    // An outline keeps the proportions of its sprite. With a HeightAdjust of 0 and a scale of 1, a
    // sprite of 200 by 400 is shown at 145 by 290; the width is cut to a whole number before
    // scaling.
    if (portrait.isOutline) {
        int height = HeightAdjust + outlineHeight;
        IVec2 drawn(portrait.picture->size);
        size = widthAndHeightScaleDefaultPic * Vec2(height * drawn.x / drawn.y, height);
    } else {
        // Any other picture is sized by the screen's present shape. With a HeightAdjust of 0 on a
        // 1080 by 1920 screen, 335 gives 188 by 335, and the scale of 1.05 makes that about 197 by
        // 352.
        size = widthAndHeightScale * Vec2(PictureCaptureUtil::GetScreenScaledSize(HeightAdjust + pictureHeight));
        offset = PictureOffset;
    }
    m_RImg_Chara->Rect()->SetSize(size);
    m_RImg_Chara->Owner().SetLocalPosition({Vec2(pictureOrigin) + offset, 0});
}

void CharaShowItem::UpdateOrderInLayer(int baseValue)
{
    for (ParticleSystem* particles : m_Obj_UnlockEffect->GetAllBelow<ParticleSystem>(true)) {
        // Adding the base keeps the effect's parts in order among themselves. With a base of 100,
        // an order of 3 becomes 103, and a second call leaves it there.
        if (particles->Order() < baseValue) particles->SetOrder(baseValue + particles->Order());
    }
}

// --- The tap

void CharaShowItem::OnBtnClick_OpenWardrobeTwoForm()
{
    if (!WardrobeManager::Instance().IsUnlockCharacters(characterID)) return SayWhereSheIsFound();
    int32_t step = ProxyManager::WardrobeOneProxy()->Model().GuideStatus;
    if (NewPlayerGuideUI::IsShowing() && step == UserModel::Wardro2)
        NewPlayerGuideUI::CloseGuideForceWithDontSaveData(UserModel::Wardro2);
    Log::Info("进入角色 {0} 衣柜", characterID);
    EnterWardrobe();
    WardrobeManager::Instance().CharacterRedDot(characterID, false);
}

void CharaShowItem::EnterWardrobe()
{
    // Holds the id and not the item, which may be gone with its scene by the time this runs. For
    // the same reason the calls below are bound to the manager.
    auto open = [id = characterID] {
        EventManager::Instance().NotifyEvent(Event::UpdateCatState, false);
        UIExtension::OpenUIForm(UIFormType::WardrobeDialog, id);
        UIExtension::CloseUIForm(UIFormType::WardrobeOneForm);
    };
    // Runs as part of the transition and opens the dialog only from the callback of the figure's
    // loading.
    auto load = [id = characterID, open] {
        auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(id);
        if (row) AssetUtility::LoadGameObjectAsync(row->PrefabPath, Bind(&WardrobeManager::Instance(), open));
    };
    SceneTransition::Instance().PerformTransition(std::string(Constant::Config::DressUpScene), 0.5f,
                                                  Bind(&WardrobeManager::Instance(), load));
}

void CharaShowItem::SayWhereSheIsFound()
{
    constexpr int tapSound = 2003;
    SoundExtension::PlaySound(tapSound);
    auto& parts = ProxyManager::userProxy()->Model().StoryLineConfig;
    // Finds a part among the player's own story parts that unlocks this character, and the toast
    // names the character of that part. If there is none, character 1 is named.
    auto part = GameEntry::DataTable()->Get<DRCharacterDirSys>().First(
        [&](const DRCharacterDirSys& row) { return row.UnlockCharacterID == characterID && Contains(parts, row.Id); });
    auto host = GameEntry::DataTable()->Get<DRCharacters>().Find(part ? part->CharacterID : 1);
    UIManager::Toast(GameEntry::Localization()->Get("20203"), CharacterName(host));
}

} // namespace NerioGame
