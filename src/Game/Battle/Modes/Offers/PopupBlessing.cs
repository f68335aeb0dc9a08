/*
 * Sells the levels of one blessing during a battle, one after another. Show pauses the battle and
 * Hide resumes it. UpdateUI draws a card for each level and gives it a Sale, whose deal and
 * payment depend on the level; a finished sale ends in DoClaimBlessing, which stores the level,
 * saves the run and redraws. The level reached is kept in RunData.m_Blessings, not in the popup.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The levels of a blessing, of which the next can be had: the first two for an ad, the others for rubies.</summary>
public sealed class PopupBlessing : BattlePopup<PopupBlessing>
{
    const int FirstRubyLevel = 3;

    [Child] Label txtTitle = null!;
    [Child] Label txtTimeDesc = null!;
    [Child] Image m_Icon = null!;
    [Child] Layout rewardHolder = null!;
    [Child] Label m_LbRubyOwned = null!;

    BlessingType m_BlessingType = BlessingType.Magnet;

    /// <summary>
    /// A blessing not yet bought has no entry and counts as level 0, so level 1 is next.
    /// </summary>
    int Claimed => RunData.m_Blessings.GetValueOrDefault(m_BlessingType);

    /// <summary>
    /// A price of 0 stands for a level paid by ad; the ruby levels all cost the same.
    /// </summary>
    public static int GetPriceRuby(int level) => level < FirstRubyLevel ? 0 : DBHelper.GetConfigInt("blessing_price_ruby", 100);

    /// <summary>Holds the battle and comes up, unless the blessing has no levels or the run is over.</summary>
    public void Show(BlessingType type)
    {
        if (RunData.GetBlessingStat(type) is null || !IsRunLive) return;

        m_BlessingType = type;
        InGameManager.PauseGame();
        Show();
        UpdateUI();
        AdMediationMgr.CheckReloadRewardVideo();
        PopupBuyBlessingMagnet.CheckShouldShow(_ =>
        {
            // The answer may come after the popup has closed, and is then ignored. Math.Max keeps
            // a level already reached from being lowered.
            if (IsShowing()) DoClaimBlessing(Math.Max(Claimed, GameDataManager.FullMagnetBlessing));
        });
    }

    public override void Hide()
    {
        // Without this check, hiding a closed popup would resume a battle that something else has
        // paused.
        if (!IsShowing()) return;
        base.Hide();
        InGameManager.ResumeGame();
    }

    public void UpdateUI()
    {
        if (RunData.GetBlessingStat(m_BlessingType) is not { } stat) return;

        txtTitle.Term = $"Blessing/{m_BlessingType}_title";
        txtTimeDesc.Term = $"Blessing/{m_BlessingType}_desc";
        m_Icon.Load($"Images/Blessing/{m_BlessingType}");
        // The ruby count appears only when the next level costs rubies: with 1 claimed, level 2 is
        // free of them and it is hidden; with 2 claimed, level 3 brings it up.
        int price = GetPriceRuby(Claimed + 1);
        m_LbRubyOwned.SetActive(price > 0);
        m_LbRubyOwned.ShowOwned(DBHelper.CurrentGameData.ruby, price);
        rewardHolder.SetItems(
            Enumerable.Range(1, stat.stats.Count), (AdBlessingItem card, int level) => card.SetBlessing(stat, level, Claimed, SaleOf(level)));
    }

    protected override void FillForRehearsal() => UpdateUI();

    protected override void OnEnable() => Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);

    protected override void OnDisable()
    {
        base.OnDisable();
        Messages.Remove(this);
        PopupBuyBlessingMagnet.instance?.Hide();
    }

    Deal DealOf(int level)
    {
        var price = level < FirstRubyLevel ? Price.Ad($"claim_ad_blessing_{m_BlessingType}_lv{level}") : Price.Ruby(GetPriceRuby(level));
        // Only the level right after the claimed one is left to buy. With 2 claimed, level 3 has
        // one left, while 2 and 4 have none.
        return WhileRunLasts(new Deal(price) { Left = level == Claimed + 1 ? 1 : 0 });
    }

    /// <summary>
    /// The deal is passed as a function, so each time it is asked for it is worked out from the
    /// level claimed by then.
    /// </summary>
    Sale SaleOf(int level) => new(() => DealOf(level), _ => Pay(level))
    {
        Name = $"Blessing/{m_BlessingType}_desc",
        Changed = () => DoClaimBlessing(level),
        Present = _ => Task.CompletedTask,
    };

    BaseResponse Pay(int level) =>
        level < FirstRubyLevel ? OfflineLogic.BlessForAd() : OfflineLogic.BlessForRuby($"{m_BlessingType}", level, GetPriceRuby(level));

    void DoClaimBlessing(int level)
    {
        // The level is stored first, since the battle's update, the save and the redraw below all
        // come after it and should find the new one.
        RunData.m_Blessings[m_BlessingType] = level;
        QLGameLog.LogEvent(
            QLGameLogCode.ad_blessing, ("blessing_type", m_BlessingType), ("blessing_level", level), PerkLog.PlayCount, PerkLog.Progress,
            ("price_ruby", GetPriceRuby(level)));
        InGameManager.Battle?.OnUpdateBlessings();
        InGameManager.Battle?.SaveRun();
        Sounds.PlaySoundStarFX();
        UpdateUI();
    }
}
