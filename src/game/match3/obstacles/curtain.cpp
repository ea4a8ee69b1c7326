#include "game/match3/obstacles/curtain.h"

#include "engine/assets/assets.h"
#include "engine/core/enum_names.h"
#include "engine/core/format.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(Curtain);

void Curtain::SetData(const CurtainData& newData)
{
    data = newData;
    fakeRemainCount = data.curtainCollectCount;
    SetRemain(data.curtainCollectCount);
    targetCandy->SetSprite(Assets::Load<Sprite>(Format("CandyGame/{0}New", NameOf(data.curtainColor))));
    SetBg();
}

void Curtain::SetRemain(int count)
{
    remainCount = count;
    txtRemain->SetText(Format("{0}", count));
}

static void Place(const Ref<SpriteRenderer>& part, Vec2 size, float up)
{
    part->SetSize(size);
    part->Owner().SetLocalPosition({0, up, 0});
}

// The cloth fills the cells; rail, rolled top and hem are two rows high.
void Curtain::SetBg()
{
    float rowHeight = scene().tileH;
    float width = scene().tileW * static_cast<float>(data.width), height = rowHeight * static_cast<float>(data.height);
    float toEdge = (height - 2 * rowHeight) / 2;
    Place(bgSpriteRenderer, {width, height - 0.1f}, 0);
    Place(curtainTop, {width + 0.1f, 2 * rowHeight}, toEdge + 0.1f);
    Place(bgSmall, {width, 2 * (rowHeight + 0.1f)}, toEdge);
    Place(curtainDown, {width, 2 * (rowHeight + 0.1f)}, -toEdge);
    float cord = (height - 0.1f) / 2;
    Place(line, {line->Size().x, cord}, cord / 2);
}

} // namespace MatchGame::Common
