using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>One socket of the circle: an empty one opens the chooser, a filled one its stone's page.</summary>
public sealed class SlotAlchemy : Component
{
    // An empty cell leaves the coloured rim of its socket to be seen.
    const float EmptyScale = 0.84f;

    public AlchemySlotType m_SlotType;

    [Child] AlchemySlotItem m_SlotItem = null!;
    [Child] SceneObject m_Plus = null!;

    public void Show(AlchemyStoneModel? stone, bool hasBetter)
    {
        m_SlotItem.SetAlchemyStoneModel(stone, Stones.KindOf(m_SlotType));
        m_SlotItem.Object.LocalScale = new Vector2(stone is null ? EmptyScale : 1);
        m_SlotItem.Get<Button>()?.ComesFirst = stone is null && hasBetter;
        m_Plus.SetActive(stone is null);
        MyUtils.ShowNoticeOnObject(Object, hasBetter);
    }

    public void OnClickEquipStone()
    {
        if (m_SlotItem.alchemyModel is { } stone) AlchemyHelper.ClickAlchemyItem(stone, m_SlotType).Forget("The page of a stone");
        else PopupEquipAlchemyStone.getInstance().ShowItem(m_SlotType, "");
    }
}
