using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Shop;

/// <summary>How a choice looks: while none is marked, as the marked one, and beside it.</summary>
public enum ItemEquipmentSelectStatus { Default, OnSelect, OnLock }

/// <summary>One choice of a selection chest.</summary>
public sealed class ItemEquipmentSelect : Component
{
    const float Dimmed = 0.55f;

    [Child] ItemReward m_Reward = null!;
    [Child] SceneObject m_Lock = null!;

    public void SetItem(ItemRewardDataConfig choice, Action onClick)
    {
        m_Reward.SetData(choice);
        m_Reward.OnClickAction = _ => onClick();
    }

    public void SetStatus(ItemEquipmentSelectStatus status)
    {
        bool isPassedOver = status == ItemEquipmentSelectStatus.OnLock;
        m_Reward.ShowChecked(status == ItemEquipmentSelectStatus.OnSelect);
        m_Reward.Object.GetOrAdd<Group>().Opacity = isPassedOver ? Dimmed : 1;
        m_Lock.SetActive(isPassedOver);
    }
}
