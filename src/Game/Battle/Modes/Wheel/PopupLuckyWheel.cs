/*
 * Runs the chest popup from the draw to the payout. Show and ShowGold draw perks and hand them to
 * Fill, which keeps the winnable part in m_Result, has the gold worked out, lays the ring and
 * resets the buttons; an empty draw is paid out at once. After the spin, ApplyPerk takes the first
 * result and OnClickBtnAd all of them, both through Claim, which adds perks and gold to the run
 * and hides the popup. m_ResultCells runs parallel to m_Result, so index 0 is the free one in
 * both.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Opens a chest that the hero has picked up: a ring of perks, a running light, and gold that counts up meanwhile.</summary>
public sealed partial class PopupLuckyWheel : QueuedPopup<PopupLuckyWheel>
{
    const float CellsApart = 0.05f, CellSeconds = 0.2f;

    [Child] Label m_Title = null!;
    [Child] SceneObject m_GoldPanel = null!;
    [Child] SceneObject m_LbFullSpin = null!;
    [Child] SceneObject m_Ring = null!;
    [Child] LuckyWheelItem[] m_LuckyWheelItems = [];
    [Child] Label m_Hint = null!;
    [Child] SceneObject m_ResultBG = null!;
    [Child] LuckyWheelResult[] m_LuckyWheelResults = [];
    [Child] Button m_ButtonSpin = null!;
    [Child] Button m_ButtonSkip = null!;
    [Child] Button m_ButtonAdSpin = null!;
    [Child] Button m_BtnContinue = null!;

    List<PerkModel> m_Result = [];

    // The place in the ring of each result.
    List<int> m_ResultCells = [];
    bool m_IsGoldWheel;

    /// <summary>What the wheel lands on: the first is free, and an ad brings all.</summary>
    public IReadOnlyList<PerkModel> Results => m_Result;

    // Its show takes the eyes off the fight for longer than a choice of cards.
    protected override float SecondsToRunUp => 1.6f;

    protected override AdInterPlace InterstitialPlace => AdInterPlace.chest_after_boss;

    protected override bool WantsInterstitial => DBHelper.GetConfigInt("show_ad_after_chest_boss", 1) >= 1;

    public void Show(Action? onHide)
    {
        if (!Begin(onHide)) return;

        var pool = GameDataManager.GetPerkForLuckyWheel();
        var supply = RunData.Rules.HasGold ? PerkType.Gold : PerkType.HealingPotion;
        var filler = RunData.m_ListAllPerks.Find(perk => perk.m_PerkName == supply);
        // Read before the filler joins the pool below, which would make an empty pool look filled.
        bool isAllFull = pool.Count == 0;
        var results = WheelDraw.GetResult(pool, filler);
        // Spare cells of the ring are picked from the pool, so a filler that was drawn has to be
        // in it; when all perks are full it is the only thing to pick.
        if (filler is not null && results.Exists(result => result.m_PerkName == filler.m_PerkName)) pool.Add(filler);
        Fill(pool, results, MakesOffers ? WheelDraw.MostResults : 1, isGoldWheel: false);
        m_Hint.Term = "Ingame/lucky_wheel_full";
        m_Hint.SetActive(PerkUtils.TellOfNextEvolution(m_Hint) || isAllFull);
    }

    public void ShowGold(Action? onHide)
    {
        if (!Begin(onHide)) return;

        var pool = GameDataManager.GetPerkForLuckyWheelGold();
        Fill(pool, WheelDraw.GetFiveResultGold(pool), WheelDraw.MostResults, isGoldWheel: true);
        m_Hint.Hide();
    }

    /// <summary>Takes the free result, and the gold.</summary>
    public void ApplyPerk()
    {
        if (!IsWatchingAd) Claim(m_Result.Take(1));
    }

    public void OnClickBtnAd()
    {
        // Taken before the ad starts, since the callback works out the time to look again from the
        // moment of asking.
        float asked = Clock.RealTime;
        WatchAd("lucky_wheel_ad", () =>
        {
            CountWatchedAd();
            RunData.m_LuckyWheelSpin++;
            SecondsToLookAgain = InGameManager.SecondsToLookAgain(asked);
            Claim(m_Result);
        });
    }

    protected override void FillForRehearsal()
    {
        var perks = WheelDraw.GetResult(GameDataManager.GetPerkForLuckyWheel(), RunData.m_ListAllPerks.FirstOrDefault());
        foreach (var (cell, perk) in m_LuckyWheelItems.Zip(perks)) cell.SetPerk(perk);
        foreach (var (row, perk) in m_LuckyWheelResults.Zip(perks)) row.SetPerk(perk, level: 1, stars: 1);
        ResetUI();
        m_ResultBG.Show();
        Sounds.PlaySoundLuckyWheelShow(volume: 0);
    }

    void Fill(List<PerkModel> pool, List<PerkModel> results, int wanted, bool isGoldWheel)
    {
        // Only these can be won, yet the whole draw still goes onto the ring: without offers one
        // perk is won and the others are just shown.
        m_Result = [.. results.Take(wanted)];
        m_IsGoldWheel = isGoldWheel;
        RunData.m_LuckyWheelShow++;
        PreCalculateResult(wanted);
        if (m_Result.Count == 0)
        {
            // Without a result there is no spin to count the gold, so it is set in full before
            // Claim reads it.
            CurrentGold = m_FixedGold;
            Claim([]);
            return;
        }
        PopulateWheelSlot(pool, results);
        ResetUI();
        Sounds.PlaySoundLuckyWheelShow();
    }

    void PopulateWheelSlot(List<PerkModel> pool, List<PerkModel> results)
    {
        m_ResultCells = [.. Enumerable.Range(0, m_LuckyWheelItems.Length)];
        // Shuffling the indexes gives each result a cell of its own: if the list begins 7, 2, 11,
        // the first three results go there. Once the draw is used up, the remaining cells get
        // random perks from the pool.
        Dice.Shuffle(m_ResultCells);
        foreach (var (order, cell) in m_ResultCells.Index())
        {
            m_LuckyWheelItems[cell].SetPerk(results.ElementAtOrDefault(order) ?? Dice.Pick(pool));
            // Cells half a ring apart grow together: of 20, cells 3 and 13 both wait 3 * 0.05 =
            // 0.15 seconds.
            m_LuckyWheelItems[cell].Object.Grow(cell % (m_LuckyWheelItems.Length / 2) * CellsApart, CellSeconds);
        }
        m_ResultCells = m_ResultCells[..m_Result.Count];
    }

    void ResetUI()
    {
        m_Title.Term = m_IsGoldWheel ? "Ingame/lucky_wheel_gold" : "Ingame/lucky_wheel_title";
        m_Title.Object.Slam();
        m_GoldPanel.SetActive(RunData.Rules.HasGold);
        m_LbFullSpin.SetActive(RunData.Rules.HasGold);
        m_Ring.Show();
        m_ButtonSpin.Show();
        m_ResultBG.Hide();
        m_ButtonSkip.Hide();
        m_ButtonAdSpin.Hide();
        m_BtnContinue.Hide();
    }

    void Claim(IEnumerable<PerkModel> perks)
    {
        // A claim that arrives when the popup is no longer showing adds neither perks nor gold.
        if (!IsShowing()) return;

        foreach (var perk in perks) RunData.AddPerk(perk);
        if (RunData.Rules.HasGold) RunData.CollectCoin(CurrentGold);
        Hide();
    }
}
