#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A picture of somebody who has a wardrobe, with her charm; a tap enters it. She comes out of the dark the first time
// she is shown after she was unlocked. No screen holds one: the wardrobe lists heads.
class CharaShowItem : public Component
{
    FIELDS(CharaShowItem, Component, characterID, m_Tmp_CharaCharmValue, m_Obj_UnlockEffect, m_Obj_CharaCharmRoot,
           m_Img_LockIcon, m_RImg_Chara, PictureOffset, HeightAdjust, widthAndHeightScale,
           widthAndHeightScaleDefaultPic)
    ACTIONS(OnBtnClick_OpenWardrobeTwoForm)
public:
    void UpdateInfo();
    void ChangeRamImageRT(); // her latest picture
    void UpdateCharaCharmValue(int value);
    void UpdateScaleByRatios(float scale) { Owner().SetLocalScale({scale, scale, 1}); }
    void UpdateOrderInLayer(int baseValue); // the effect comes above that
    void OnBtnClick_OpenWardrobeTwoForm();

    int32_t characterID = 1;

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    void ShowCharm();
    void Reveal();
    void EnterWardrobe();
    void SayWhereSheIsFound();

    Ref<Text> m_Tmp_CharaCharmValue;
    Ref<Object> m_Obj_UnlockEffect, m_Obj_CharaCharmRoot;
    Ref<Image> m_Img_LockIcon, m_RImg_Chara;
    Vec2 PictureOffset{0}; // of a picture that was taken
    int HeightAdjust = 0;
    float widthAndHeightScale = 1.05f, widthAndHeightScaleDefaultPic = 1;
    Vec3 pictureOrigin{0};
    Listening listening;
};

} // namespace NerioGame
