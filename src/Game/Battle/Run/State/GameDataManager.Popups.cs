using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The queue that keeps perk choices and chests from opening over one another.
public sealed partial class GameDataManager
{
    const float ChestDelay = 0.2f;
    const float InstantPerkDelay = 0.5f;

    public readonly Queue<PopupPerkOrderData> m_PopupPerkOrder = [];

    PopupPerkType m_LastOpened;
    int m_Sights;

    /// <summary>Outside a running game the request is dropped.</summary>
    public void EnqueueOrder(PopupPerkType popupType, Dictionary<string, object?>? data = null)
    {
        if (!InGameManager.IS_ON_GAME) return;

        m_PopupPerkOrder.Enqueue(new(popupType, data));
        DequeueOrder();
    }

    /// <summary>There is something to see, such as a boss who enters: no choice opens over it, and nobody speaks.</summary>
    public bool IsKeptClear => m_Sights > 0;

    /// <summary>For so many seconds of the battle there is something to see.</summary>
    public void KeepClear(float seconds)
    {
        m_Sights++;
        CallFunc(seconds, isRealTime: false, () =>
        {
            m_Sights--;
            DequeueOrder();
        });
    }

    /// <summary>Opens a popup whose turn has come, but not over a sight that has come up since, nor over a hero who lies there.</summary>
    public void OpenAfter(float seconds, Action open)
    {
        Run(IOpen());

        IEnumerator<Wait> IOpen()
        {
            yield return Wait.Seconds(seconds);
            while (IsKeptClear || InGameManager.Hero is { IsDead: true }) yield return Wait.NextFrame;
            open();
        }
    }

    /// <summary>Opens the oldest request, unless a popup is still open.</summary>
    public void DequeueOrder()
    {
        if (!InGameManager.IS_ON_GAME || IsEndless && InGameManager.IS_ENDLESS_TRANSITIONING || IsKeptClear) return;

        while (!InGameManager.IS_SHOWING_POPUP_PERK && m_PopupPerkOrder.TryDequeue(out var order))
        {
            InGameManager.IS_SHOWING_POPUP_PERK = true;
            m_LastOpened = order.type;
            Open(order);
        }
    }

    public void ClearAllPopupOrder()
    {
        StopRoutines();
        m_PopupPerkOrder.Clear();
        m_Sights = 0;
    }

    /// <summary>For a resumed run, which may have been left over a choice of perks.</summary>
    public void OfferOwedPerks()
    {
        if (m_OwesStartPerk) EnqueueOrder(PopupPerkType.PerkStart);
        CheckLevelUp();
    }

    IEnumerable<PopupPerkType> Unclaimed() => m_PopupPerkOrder.Select(order => order.type)
        .Prepend(InGameManager.IS_SHOWING_POPUP_PERK ? m_LastOpened : PopupPerkType.None);

    IEnumerable<ItemDropType> UnclaimedChests() => Unclaimed()
        .Where(type => type is PopupPerkType.PerkChest or PopupPerkType.PerkGoldChest)
        .Select(type => type == PopupPerkType.PerkChest ? ItemDropType.Chest : ItemDropType.GoldChest);

    void Open(PopupPerkOrderData order)
    {
        switch (order.type)
        {
            case PopupPerkType.PerkLevelUp when m_DoLevelUp is not null:
                m_DoLevelUp();
                break;
            case PopupPerkType.PerkStart:
                OpenAfter(0, () => PopupPerkStart.getInstance().Show(AfterStartPerk));
                break;
            case PopupPerkType.PerkChest:
                OpenAfter(ChestDelay, () => PopupLuckyWheel.getInstance().Show(DequeueOrder));
                break;
            case PopupPerkType.PerkGoldChest:
                OpenAfter(ChestDelay, () => PopupLuckyWheel.getInstance().ShowGold(DequeueOrder));
                break;
            case PopupPerkType.PerkInstant:
                OpenAfter(InstantPerkDelay, () => PopupPerkInstant.getInstance().Show(DequeueOrder));
                break;
            default:
                InGameManager.IS_SHOWING_POPUP_PERK = false;
                break;
        }
    }

    void AfterStartPerk()
    {
        // A level-up that is on its way must not be announced a second time.
        if (!isLevelingUp) CheckLevelUp();
        DequeueOrder();
    }
}
