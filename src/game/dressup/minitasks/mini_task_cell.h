/*
 * Splits a choice's cell into three layers: MiniTaskCell draws the selection, MiniTaskCellOf ties
 * a cell to its type of row and its click, and the concrete cells fill in the picture and words.
 * RefreshUI stores the row, MiniTaskChoices sets clickBlock, and a tap then passes both row and
 * cell on.
 */
#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRDinnerSkin;
struct DRSkins;
struct DRSpecialTaskSkin;

// A choice in the bar of a small game.
class MiniTaskCell : public Component
{
    FIELDS(MiniTaskCell, Component, BorderImage, SelectBorderSprite, DefaultBorderSprite, Icon, check)
    ACTIONS(Click)
public:
    void Selected(bool selected);
    virtual void Click() = 0;

protected:
    Ref<Image> BorderImage, Icon;

private:
    Ptr<Sprite> SelectBorderSprite, DefaultBorderSprite;
    Ref<Object> check;
};

// Cell must be the class that derives from this template, or the static_cast in Click would be
// wrong. It lets a handler receive the concrete cell without a cast of its own.
template<class Cell, class Shown> class MiniTaskCellOf : public MiniTaskCell
{
public:
    using Row = Shown;

    Ptr<Row> data;
    Action<Ptr<Row>, Ref<Cell>> clickBlock;

    void Click() override { clickBlock(data, static_cast<Cell*>(this)); }
};

class SpecialTaskCollectionCell : public MiniTaskCellOf<SpecialTaskCollectionCell, DRSpecialTaskSkin>
{
    FIELDS(SpecialTaskCollectionCell, MiniTaskCell, Lable)
public:
    void RefreshUI(Ptr<DRSpecialTaskSkin> row);

private:
    Ref<Text> Lable;
};

class DinnerDialogCollectionCell : public MiniTaskCellOf<DinnerDialogCollectionCell, DRDinnerSkin>
{
    FIELDS(DinnerDialogCollectionCell, MiniTaskCell, Lable)
public:
    void RefreshUI(Ptr<DRDinnerSkin> row);

private:
    Ref<Text> Lable;
};

// Of pumpkins, too
class NailArtDialogCollectionCell : public MiniTaskCellOf<NailArtDialogCollectionCell, DRSkins>
{
    FIELDS(NailArtDialogCollectionCell, MiniTaskCell)
public:
    void RefreshUI(Ptr<DRSkins> row);
};

} // namespace NerioGame
