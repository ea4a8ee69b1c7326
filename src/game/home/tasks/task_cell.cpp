/*
 * Draws one row of the task list, either a task with its price or an advert with its coin reward,
 * and plays the row's animations. RefreshUI stores the item and resets the row before it fills in
 * one of the two forms; SetNext then picks the button's look from the stored item, so it comes
 * second. SpawnAnimation brings a row in, ComleteAnimation stamps it and fades it out, and both
 * report their end through the given action.
 */
#include "game/home/tasks/task_cell.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/data/asset_utility.h"
#include "game/data/row_text.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/tasks/task_price.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(TaskCell);

static constexpr std::string_view advertIcon = "ui_Video";

void TaskCell::Created()
{
    group = Owner().GetOrAdd<CanvasGroup>();
}

void TaskCell::Started()
{
    for (ParticleSystem* system : ParticleObj->GetAllBelow<ParticleSystem>(true)) Particles.push_back(system);
}

void TaskCell::RefreshUI(const DressUpTaskItem& item)
{
    model = item;
    // Rows are reused, so this undoes what ComleteAnimation left: the stamp showing and the button
    // hidden. The alpha isn't reset here; SpawnAnimation fades it back in, or the list calls
    // SetAlpha.
    CompletionImg->Owner().SetActive(false);
    ConfirmBtn->Owner().SetActive(true);
    ShowIcon();
    StopBtnAnimation();
    Owner().SetLocalScale(1);
    AdTextContain->SetActive(IsAdvert());
    TitleTxt->Owner().SetActive(!IsAdvert());
    // The advert test comes first because an advert item is created without a Task, which must not
    // be read then.
    giftNote->SetActive(!IsAdvert() && model.Task->TaskType == TaskTypeNewStory);
    if (IsAdvert())
        ShowAdvert();
    else
        ShowTask();
}

void TaskCell::SetNext(bool isNext)
{
    static constexpr std::string_view styles[] = {"on-orange", "on-green", "on-violet"};
    // An advert takes index 2 even when it is the next row; otherwise 0 is the next task and 1 a
    // later one. The sprites in buttonBodies must stand in the same order as the styles.
    size_t index = IsAdvert() ? 2 : isNext ? 0 : 1;
    ConfirmBtn->Owner().Get<Image>()->SetSprite(buttonBodies.at(index));
    ButtonText->SetStyle(styles[index]);
    CoinLab->SetStyle(styles[index]);
}

// Tasks with a choice show their own picture, all others one that belongs to the list.
void TaskCell::ShowIcon() const
{
    constexpr std::string_view ofList = "DressUp/Common/TaskListIcon/", ofChoice = "DressUp/";
    bool isChoice = !IsAdvert() && model.Task->TaskType == TaskTypeNormal;
    std::string_view name = IsAdvert() ? advertIcon : std::string_view(model.Task->TaskListSprite);
    IconImg->SetSprite(AssetUtility::LoadSpriteSync(Format("{0}{1}", isChoice ? ofChoice : ofList, name)));
}

void TaskCell::ShowAdvert()
{
    CoinIcon->Owner().SetActive(false);
    CoinLab->Owner().SetActive(false);
    ButtonText->Owner().SetActive(true);
    ButtonText->SetText(GameEntry::Localization()->Get("10017"));
    AdCoinTextLab->SetText(Format("+{0}", model.AdCoinAmount));
    // Only adverts pulse. RefreshUI has stopped any earlier pulse, so a row that turns from an
    // advert into a task stands still.
    BtnAnimation();
}

void TaskCell::ShowTask()
{
    const DRTasks& task = *model.Task;
    bool isJapanese = GameEntry::Localization()->CurrentLanguage() == app::Language::Japanese;
    TitleTxt->SetStyle(isJapanese ? "task-japanese" : "task");
    TitleTxt->SetText(RowText(task.Name, task.NameLocalID));
    int32_t cost = PriceOf(task).amount;
    // A price of 0 hides the coin and its number and shows a word instead; a price of 50 shows the
    // coin with "50".
    bool isFree = cost < 1;
    CoinIcon->Owner().SetActive(!isFree);
    CoinLab->Owner().SetActive(!isFree);
    ButtonText->Owner().SetActive(isFree);
    if (isFree)
        ButtonText->SetText(GameEntry::Localization()->Get("10236"));
    else
        CoinLab->SetText(std::to_string(cost));
}

void TaskCell::ShowConfirmBtn(bool show)
{
    ConfirmBtn->Owner().SetActive(show);
}

void TaskCell::BtnAnimation()
{
    constexpr float larger = 1.07f, seconds = 0.6f;
    // Ends a running pulse first, so that two of them never scale the same button.
    StopBtnAnimation();
    Sequence pulse(this);
    pulse.Append(ScaleTo(ConfirmBtn->Owner(), {larger, larger, 1}, seconds).Ease(Ease::Linear));
    pulse.Append(ScaleTo(ConfirmBtn->Owner(), 1, seconds).Ease(Ease::Linear));
    // One pass grows the button to 1.07 and back in 1.2 seconds, and it repeats until
    // StopBtnAnimation.
    pulse.Loops(-1, LoopKind::Yoyo);
    ButtonSequence = pulse;
}

void TaskCell::StopBtnAnimation()
{
    ButtonSequence.Kill();
    // A pulse can be cut off halfway, say at 1.04, so the scale is put back.
    ConfirmBtn->Owner().SetLocalScale(1);
}

void TaskCell::SpawnAnimation(Action<> completion)
{
    constexpr float seconds = 0.175f;
    Owner().SetLocalScale(0.5f);
    Sequence spawn(this);
    spawn.Append(ScaleTo(Owner(), 1, seconds)).Join(FadeTo(*group, 1, seconds));
    spawn.OnComplete(std::move(completion));
}

void TaskCell::ComleteAnimation(Action<> completion)
{
    ConfirmBtn->Owner().SetActive(false);
    Object& stamp = CompletionImg->Owner();
    stamp.SetActive(true);
    stamp.SetLocalScale(2.2f);
    Sequence fall(this);
    // The stamp lands and bounces in 0.35 seconds, rests for 0.25, and then the whole row fades in
    // 0.125. The row ends transparent, with its button still off.
    fall.Append(ScaleTo(stamp, 1, 0.15f)).Append(ScaleTo(stamp, 1.25f, 0.1f)).Append(ScaleTo(stamp, 1, 0.1f));
    fall.Wait(0.25f).Append(FadeTo(*group, 0, 0.125f));
    fall.Call(0.1f, Bind(this, [this] {
                  for (auto& system : Particles) system->Play(false);
              }));
    fall.OnComplete(std::move(completion));
}

} // namespace NerioGame
