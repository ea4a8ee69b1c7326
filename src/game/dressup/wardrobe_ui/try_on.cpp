/*
 * Puts garments on the character, takes them off, and answers taps on the wardrobe's cells. A tap
 * builds a TryOn for the tapped row, which either takes the piece off or puts it on after clearing
 * what conflicts with it. Putting on leaves the piece itself unrecorded; Keep records it, and the
 * tap handler calls that only for owned pieces, offering the others for purchase. Character and
 * current choice come from WardrobeManager, so curCharacter must exist before a piece is tried.
 */
#include "game/dressup/wardrobe_ui/try_on.h"

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/data/sound_extension.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/effects/particles_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe_ui/wardrobe_dialog.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/time_util.h"
#include "game/services/analytics/wardrobe_events.h"

namespace NerioGame {

namespace {

using enum WardrobePart;

constexpr auto dress = static_cast<int32_t>(Dress), top = static_cast<int32_t>(Top),
               bottom = static_cast<int32_t>(Bottom);

int SoundOf(int32_t part)
{
    switch (static_cast<WardrobePart>(part)) {
    case Dress:
    case Top:
    case Bottom: return 2012;
    case Coat: return 2013;
    case Earring: return 2014;
    case necklace: return 2015;
    case Shoe: return 2016;
    // Parts without a sound of their own, such as a bag or a scarf, share this one.
    default: return 2004;
    }
}

// Where on her it sparkles when such a part is put on.
Ref<Object> PlaceOf(int32_t part, const FigurePoints& her)
{
    switch (static_cast<WardrobePart>(part)) {
    case Bottom: return her.HandParticleRTransform;
    case Shoe:
    case Sock: return her.FootParticleTransformL;
    case Bag: return her.BagParticleTransform;
    case Scarf:
    case necklace: return her.NeckPartilceTransform;
    case Jewelry:
    case Accessories: return her.HandParticleTransform;
    case Hair:
    case Headgear: return her.HairPartilceTransform;
    case Earring: return her.EarringParticleTransformL;
    case Dress:
    case Top:
    case Coat: return her.GiftBoxParticlrTransform;
    default: return her.FaceParticleTransform;
    }
}

} // namespace

TryOn::TryOn(MixAndMatchSkinBaseManager& her, const DRWardrobe& part)
    : her(her),
      part(part),
      skin(GameEntry::DataTable()->Get<DRSkins>().Find(part.Id)),
      section(skin ? skin->SceneType : part.Type - 1)
{
}

bool TryOn::IsWorn() const
{
    // A single garment is recognised by its path. A set is judged by its first piece alone, and
    // one with an empty list or a missing first row counts as not worn.
    if (!skin || !skin->IsMultiSkin) return her.HasSkinPath(part.SkinPathWardrobe);
    auto first =
        skin->MultiSkins.empty() ? nullptr : GameEntry::DataTable()->Get<DRSkins>().Find(skin->MultiSkins.front());
    return first && her.HasSkinPath(first->SkinPath);
}

void TryOn::PutOn()
{
    her.ResetLastSkins(); // what was tried on before
    // A dress replaces both halves. They are recorded as 0 and confirmed before the dress goes on,
    // so the dress itself stays unconfirmed.
    if (part.Part == dress) {
        for (int32_t half : {top, bottom}) {
            TakeOff(half);
            Record(half, 0);
        }
        Confirm();
    } else if (part.Part == top || part.Part == bottom) {
        TakeOff(dress);
        Record(dress, 0);
        Confirm();
        // Taking off a dress bares the other half as well, so a new top brings the usual trousers
        // if she has none, and new trousers bring the usual top.
        if (part.Part == top && !her.HasDressUpTypeTrousersSkin()) WearUsual(bottom);
        if (part.Part == bottom && !her.HasDressUpTypeShirtSkin()) WearUsual(top);
    }
    TakeOffOthers();
    // A set is put on piece by piece, each with its own section and type; ids without a row are
    // skipped.
    if (!skin || !skin->IsMultiSkin) return Wear(part.Part, part.SkinPathWardrobe);
    for (int32_t id : skin->MultiSkins) {
        if (auto one = GameEntry::DataTable()->Get<DRSkins>().Find(id))
            her.ChangeSkin(one->SceneType, one->Type, {one->SkinPath});
    }
}

void TryOn::TakeOffOthers()
{
    auto& wardrobe = WardrobeManager::Instance();
    for (int32_t id : wardrobe.GetChartacterSkinList(wardrobe.ShowCharcterId)) { // one thing of each part
        auto worn = GameEntry::DataTable()->Get<DRWardrobe>().Find(id);
        // The slot is cleared through a TryOn of the worn row, because that row's section may
        // differ from this piece's.
        if (worn && worn->Part == part.Part) TryOn(her, *worn).TakeOff(part.Part);
    }
    // These parts are only taken off her, while the ones from the garment's own list below are
    // also recorded as empty.
    for (int32_t other : wardrobe.ExclusivePartBylock(wardrobe.ShowCharcterId, part.Part, part.Id)) TakeOff(other);
    for (int32_t other : part.ExclusivePart) {
        // Zero and negative entries in the table name no part.
        if (other <= 0) continue;
        TakeOff(other);
        Record(other, 0);
    }
}

void TryOn::TakeOff()
{
    auto& wardrobe = WardrobeManager::Instance();
    // Taking off means going back to the character's default for this part. With no default the
    // slot is recorded as 0.
    auto usual = wardrobe.DefaultPartSkin(wardrobe.ShowCharcterId, part.Part);
    Wear(part.Part, usual ? usual->SkinPathWardrobe : "");
    Record(part.Part, usual ? usual->Id : 0);
    Confirm();
}

void TryOn::Keep()
{
    // After a TakeOff the piece is usually no longer worn; the default is then already recorded
    // and must not be overwritten with this id.
    if (IsWorn()) Record(part.Part, part.Id);
    Confirm();
}

void TryOn::Wear(int32_t slot, const std::string& path)
{
    // The skin's type fits only the piece's own slot. Other slots get theirs from the part number.
    bool isItsOwn = skin && slot == part.Part;
    her.ChangeSkin(section, isItsOwn ? skin->Type : DressUpManager::GetWardrobeTypeBySkinType(slot), {path});
}

void TryOn::TakeOff(int32_t slot)
{
    Wear(slot, "");
}

void TryOn::WearUsual(int32_t slot)
{
    auto& wardrobe = WardrobeManager::Instance();
    auto usual = wardrobe.DefaultPartSkin(wardrobe.ShowCharcterId, slot);
    // Without a default for the slot nothing is worn or recorded.
    if (!usual) return;
    section = usual->Type - 1;
    Wear(slot, usual->SkinPathWardrobe);
    Record(slot, usual->Id);
    Confirm();
}

void TryOn::Record(int32_t slot, int32_t id) const
{
    auto& wardrobe = WardrobeManager::Instance();
    wardrobe.RecordCharacterSkin(wardrobe.ShowCharcterId, slot, id);
}

void TryOn::Confirm()
{
    her.ConfirmWardrobeSkin(her.characterID);
}

// She turns a little to show it.
void TryOn::Celebrate() const
{
    constexpr float away = 0.12f, back = 0.3f, degrees = 16;
    Object& figure = her.Owner();
    // A quick second tap would otherwise start from a half-finished turn, so the old one is
    // stopped and she faces front again.
    KillTweens(figure);
    figure.SetLocalRotation(Quat(1, 0, 0, 0));
    Sequence turn(&figure);
    turn.Append(LocalRotateTo(figure, {0, degrees, 0}, away));
    // OutBack swings slightly past the front before settling.
    turn.Append(LocalRotateTo(figure, Vec3(0), back).Ease(Ease::OutBack));
    if (auto around = ParticlesManager::Instance()) around->PlayDressEndPartParticle(PlaceOf(part.Part, her));
}

// --- Taps on cells

void WardrobeDialog::ClickItem(Cell item)
{
    auto& wardrobe = WardrobeManager::Instance();
    auto her = wardrobe.curCharacter;
    if (!her || !item->Data) return;
    const DRWardrobe& part = *item->Data;
    for (auto& cell : tempList) {
        cell->ShowPurchase(false);
        // The tapped cell's own selection is left for later, when it is known whether the piece is
        // worn.
        if (cell != item) cell->ShowSelectBg(false);
    }
    if (part.StarLevel == 3) wardrobe.RemoveWardrobePartInfo(part.Id);
    SoundExtension::PlaySound(SoundOf(part.Part));

    TryOn piece(*her, part);
    if (piece.IsWorn()) {
        piece.TakeOff();
    } else {
        piece.PutOn();
        piece.Celebrate();
    }
    // Asked anew, since taking off a garment that is itself the default can put the same one back
    // on.
    item->ShowSelectBg(piece.IsWorn());

    bool isOwned = wardrobe.GetUnlockPartState(part.Id) != 0;
    AnalyticsRecorder::RecordWardrobeItemClick(wardrobe.ShowCharcterId, isOwned ? 1 : 2);
    // An unowned piece stays on her for viewing without being recorded, and the next PutOn begins
    // by resetting it.
    if (isOwned)
        piece.Keep();
    else
        item->ShowPurchase(true);
    Log::Info("clothId :{0}", part.Part);
    Log::Info("clothTime :{0}",
              TimeUtil::UnixToLocalDateTime(wardrobe.GetWardrodeTime(part.Id)).Write("yyyy/MM/dd HH:mm:ss"));
}

void WardrobeDialog::ClickBgItem(Cell item)
{
    auto& wardrobe = WardrobeManager::Instance();
    if (!wardrobe.curCharacter || !item->Datas) return;
    bool isOwned = wardrobe.GetUnlockBgState(item->itemId) == 1;
    for (auto& cell : tempList) {
        cell->ShowPurchase(false);
        cell->ShowSelectBg(cell == item);
    }
    // Only an owned room becomes the chosen one. Any other is shown through the event below until
    // ShowChosenRoom brings the chosen one back.
    if (isOwned) wardrobe.UpdateSelectBg(item->itemId);
    wardrobe.ClickBgItem(item->itemId);
    item->ShowRedDot();
    EventManager::Instance().NotifyEvent(Constant::Event::ChangeWardrobeBg, item->skinPath);
    if (!isOwned) item->ShowPurchase(true);
}

} // namespace NerioGame
