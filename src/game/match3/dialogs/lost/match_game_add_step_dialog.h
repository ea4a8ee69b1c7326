#pragma once

#include <vector>

#include "engine/assets/template.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/match3/dialogs/lost/match_scene_record.h"
#include "game/match3/dialogs/lost/retain_continue_panel.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Offers more moves when there are none left: for diamonds, more and more with each purchase in the same play, or for
// an advert. Who failed before gets some on top. Giving up comes after all that would be lost has been seen.
class MatchGameAddStepDialog : public BaseDialog
{
    FIELDS(MatchGameAddStepDialog, BaseDialog, imgTitleBg, imgPanelBg, txtTitle, addStepContent, missingGoals,
           missingGoal, txtAddStepCount, txtUnit, transStep, objRewardBooster, rewardBooster, boosterSprites, bought,
           txtBought, boughtBooster, imgExtraAddStepCount, txtExtraAddStepCount, addStepEffect, price, txtCostDiamond,
           diamondIcon, diamondTransform, friendsOffer, guidePerson, adBubble, retainContinuePanel)
    ACTIONS(ClickDiamondGet, ClickAdGet, OnCloseClick)
public:
    void ClickDiamondGet();
    void ClickAdGet();
    void OnCloseClick();

protected:
    void OnOpen(const Any& userData) override;

private:
    using BoosterType = MatchGame::Common::BoosterType;
    struct AddStepRecord
    {
        int stepCount, diamondCount;
        std::vector<BoosterType> rewards; // specials that come onto the board with the moves
    };
    static const std::vector<AddStepRecord>& AddStepOffers();

    bool IsRace() const;
    void ShowDifficulty();
    void ShowOffer();
    void ShowMissingGoals();
    void ShowBoosters();
    Routine ShowExtraSteps();
    void ShowPrice();
    Routine ShowAdvert();
    int GetExtraAddStepCount() const;
    int MovesOnOffer() const; // including those on top; in a level against the clock, seconds

    void FlyDiamonds();
    void GrantWhatIsPaid();
    void GrantAddSteps(const std::vector<BoosterType>& boosters, bool forAdvert);
    void ShowWhatIsBought();
    void GiveUp();

    Ref<Image> imgTitleBg, imgPanelBg;
    Ref<Text> txtTitle;
    Ref<Object> addStepContent;
    Ref<Object> missingGoals;
    Ptr<Template> missingGoal;
    Ref<Text> txtAddStepCount, txtUnit;
    Ref<Object> transStep; // where the moves stand
    Ref<Object> objRewardBooster;
    std::vector<Ref<Image>> rewardBooster;
    std::vector<Ptr<Sprite>> boosterSprites; // rocket across, rocket down, bomb, colour bomb
    Ref<Object> bought;                      // the offer in small, while something else is in its place
    Ref<Text> txtBought;
    std::vector<Ref<Image>> boughtBooster;
    Ref<Object> imgExtraAddStepCount; // moves on top
    Ref<Text> txtExtraAddStepCount;
    Ref<Object> addStepEffect; // where they arrive
    Ref<Object> price;
    Ref<Text> txtCostDiamond;
    Ref<Object> diamondIcon, diamondTransform; // diamonds fly from the balance to the price
    Ref<Object> friendsOffer, guidePerson, adBubble;
    Ref<RetainContinuePanel> retainContinuePanel;

    Ref<MatchGame::Scenes::MatchGameScene> matchScene;
    MatchSceneRecord data;
    const AddStepRecord* currentOffer = nullptr;
    bool isAnimating = false; // the moves on top pop up
};

} // namespace NerioGame
