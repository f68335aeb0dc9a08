using Gildrun.Meta.Shop;
using Gildrun.UI.Counters;
using Gildrun.UI.Popups;

namespace Gildrun.UI.Header;

// The header as the goal of flying coins.
public sealed partial class UIHeader
{
    const float FirstCoinSeconds = 0.6f, LastCoinSeconds = 1.6f;

    [Child] Rect m_TransformGold = null!;
    [Child] Rect m_TransformRuby = null!;
    [Child] Rect m_TransformEXP = null!;
    [Child] Rect m_TransformStamina = null!;

    bool m_IsOverPopups;

    public void UpdateCountFx()
    {
        var coins = CountFXManager.getInstance();
        coins.SetTargetTransform(m_TransformGold, CountType.Gold);
        coins.SetTargetTransform(m_TransformRuby, CountType.Ruby);
        coins.SetTargetTransform(m_TransformEXP, CountType.EXP);
        coins.SetTargetTransform(m_TransformStamina, CountType.Stamina);
    }

    /// <summary>For a screen without a header: comes up over it, takes in rewards that are paid already, and goes again.</summary>
    public async Task Collect(IReadOnlyList<ItemReward> cells)
    {
        if (cells.Count == 0) return;

        Show();
        SetOverPopups(true);
        CountFXManager.ShowFXCountRewards(cells);
        foreach (var (counter, type) in new[] { (m_LbGold, RewardType.gold), (m_LbDiamond, RewardType.ruby) })
            counter.SetValue(Math.Max(0, counter.targetValue - cells.Where(cell => cell.data.type == type).Sum(cell => (long)cell.data.count)));

        Later.CallInRealTime(FirstCoinSeconds, UpdateUI, Object);
        await Later.RealSeconds(LastCoinSeconds);
        if (!IsDestroyed && m_IsOverPopups) Hide();
    }

    // Up there it is only to be looked at.
    void SetOverPopups(bool isOver)
    {
        m_IsOverPopups = isOver;
        Object.GetOrAdd<Canvas>().Order = (int)(isOver ? PopupOrder.TransparentInfo4 : PopupOrder.UIHeader);
        Object.GetOrAdd<Group>().TakesPointer = !isOver;
    }
}
