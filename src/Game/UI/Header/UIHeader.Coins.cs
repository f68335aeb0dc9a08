using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;

namespace Gildrun.UI;

// The header as the goal of flying coins.
public sealed partial class UIHeader
{
    const float FirstCoinSeconds = 0.9f, LastCoinSeconds = 1.7f;
    const int OrderOverPopups = 1090;

    readonly Dictionary<CountType, long> m_InTheAir = [];
    readonly List<Promise> m_Promises = [];

    [Child] Rect m_TransformGold = null!;
    [Child] Rect m_TransformRuby = null!;
    [Child] Rect m_TransformEXP = null!;
    [Child] Rect m_TransformStamina = null!;
    [Child] SceneObject m_Ground = null!;

    DelayedCall m_Sinking;
    OfferData m_Untold = new();

    public void UpdateCountFx()
    {
        var coins = CountFXManager.getInstance();
        coins.SetTargetTransform(m_TransformGold, CountType.Gold);
        coins.SetTargetTransform(m_TransformRuby, CountType.Ruby);
        coins.SetTargetTransform(m_TransformEXP, CountType.EXP);
        coins.SetTargetTransform(m_TransformStamina, CountType.Stamina);
    }

    /// <summary>The upper left corner of the gold's sign, in pixels from that of the view.</summary>
    public Vector2 GetGoldPosition() => MyUtils.RectTransformToScreenSpace(m_TransformGold).Min;

    /// <summary>Takes in rewards that are paid already. On a screen without a header it comes up for that time.</summary>
    public async Task Collect(IReadOnlyList<ItemReward> cells)
    {
        if (cells.Count == 0) return;

        var scene = Scenes.Root;
        bool isGuest = !isShow;
        Show();
        CountFXManager.ShowFXCountRewards(cells);
        await Later.RealSeconds(LastCoinSeconds);
        if (isGuest && !IsDestroyed && ReferenceEquals(scene, Scenes.Root)) Hide();
    }

    /// <summary>Keeps the rewards of a new level, which are paid already, out of the counters until the level is announced.</summary>
    public void HoldBack(OfferData? rewards) => m_Untold = rewards ?? new();

    /// <summary>
    /// Keeps a reward that is paid already out of the counters until its coins set out, so that they never run ahead and back. What has not
    /// flown is counted when the answer is disposed.
    /// </summary>
    public IDisposable HoldForCoins(BaseRewardData? reward) => new Promise(this, reward ?? new());

    /// <summary>What is still in the air is held back, so that the counter runs while the coins arrive.</summary>
    long Arrived(CountType type, long balance) => Math.Max(0, balance - m_Untold[CountFXManager.RewardOf(type)]
        - m_InTheAir.GetValueOrDefault(type) - m_Promises.Sum(promise => promise.Left.GetValueOrDefault(type)));

    void AwaitCoins(CountType type, long amount)
    {
        if (type is not (CountType.Gold or CountType.Ruby or CountType.EXP or CountType.Stamina)) return;

        m_InTheAir[type] = m_InTheAir.GetValueOrDefault(type) + amount;
        m_Promises.Find(promise => promise.Left.GetValueOrDefault(type) > 0)?.Keep(type, amount);
        if (type == CountType.Gold) m_LbGold.SetValue(Arrived(type, DBHelper.CurrentGameData.gold));
        if (type == CountType.Ruby) m_LbDiamond.SetValue(Arrived(type, DBHelper.CurrentGameData.ruby));
        if (type == CountType.Stamina) SetStamina(DBHelper.CurrentGameData);
        Later.CallInRealTime(FirstCoinSeconds, () =>
        {
            m_InTheAir[type] -= amount;
            UpdateUI();
        }, Object);

        if (Canvas.TopDialog is null) return;
        SetOverPopups(true);
        m_Sinking = Later.CallInRealTime(LastCoinSeconds, () => SetOverPopups(false), Object);
    }

    // Out of a popup's shadow, on a ground that hides the title of a page below, and only to be looked at.
    void SetOverPopups(bool isOver)
    {
        m_Sinking.Cancel();
        m_Ground.SetActive(isOver);
        if (isOver) txtStaminaCountdown.SetActive(false);
        Object.GetOrAdd<Canvas>().Order = isOver ? OrderOverPopups : (int)PopupOrder.UIHeader;
        Object.GetOrAdd<Group>().TakesPointer = !isOver;
    }

    sealed class Promise : IDisposable
    {
        readonly UIHeader m_Header;

        public Promise(UIHeader header, BaseRewardData reward)
        {
            m_Header = header;
            Left = new() { [CountType.Gold] = reward.gold, [CountType.Ruby] = reward.ruby, [CountType.Stamina] = reward.stamina };
            header.m_Promises.Add(this);
        }

        public Dictionary<CountType, long> Left { get; }

        public void Keep(CountType type, long amount) => Left[type] = Math.Max(0, Left[type] - amount);

        public void Dispose()
        {
            if (m_Header.m_Promises.Remove(this) && m_Header != null && Left.Values.Any(left => left > 0)) m_Header.UpdateUI();
        }
    }
}
