using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>When one kind of upgrade is offered free for an ad.</summary>
public sealed class AdUpgradeData
{
    const int LevelsPerMilestone = 5;

    public bool isShowingAdUpgrade;

    /// <summary>Paid upgrades since the last offer.</summary>
    public int cumulativeNormalUpgrade;

    public int showCount;
    public int playCount;
    public DateTime lastShowTime = Clock.Now;

    static int PaidUpgradesNeeded => DBHelper.GetConfigInt("cumulative_upgrade_for_free_upgrade", 3);
    static int ShowsPerDay => DBHelper.GetConfigInt("free_ad_upgrade_limit_per_day", 5);
    static int PlaysUntilGone => DBHelper.GetConfigInt("free_ad_disappear_after_play", 2);

    public int GetCumulativeNormalUpgrade() => cumulativeNormalUpgrade;

    public void SetCumulativeNormalUpgrade(int upgradeCount)
    {
        if (upgradeCount >= 0) cumulativeNormalUpgrade = upgradeCount;
    }

    public void CountPaidUpgrade() => SetCumulativeNormalUpgrade(GetCumulativeNormalUpgrade() + 1);

    public void ResetCumulativeNormalUpgrade() => cumulativeNormalUpgrade = 0;

    public void IncreaseShowCount(int count) => showCount += count;

    public void CheckNewDay()
    {
        if (lastShowTime.Date != MyTimeManager.Now.Date) showCount = playCount = 0;
    }

    public void SetShowAdUpgrade(bool isShow)
    {
        CheckNewDay();
        if (isShowingAdUpgrade == isShow) return;

        isShowingAdUpgrade = isShow;
        if (isShow)
        {
            lastShowTime = MyTimeManager.Now;
            IncreaseShowCount(1);
        }
        else ResetCumulativeNormalUpgrade();
    }

    /// <summary>Counts battles; an offer that the player passes over for too many of them is withdrawn.</summary>
    public void IncreasePlayCount(int count)
    {
        playCount += count;
        if (playCount <= PlaysUntilGone) return;

        SetShowAdUpgrade(false);
        playCount = 0;
    }

    public bool IsFreeAdUpgradeAvailable() =>
        cumulativeNormalUpgrade >= PaidUpgradesNeeded && showCount <= ShowsPerDay && playCount <= PlaysUntilGone;

    /// <summary>Whether an ad may pay for leaving that level; it never does at a milestone.</summary>
    public bool IsAvailableAt(int level) => level % LevelsPerMilestone != 0 && IsFreeAdUpgradeAvailable();
}
