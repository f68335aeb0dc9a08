using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Talents;

// From the press to the result. The rule has stored the talent before the light begins to run.
public sealed partial class SceneUpgrade
{
    const int TilesLit = 6;
    const float SecondsPerTile = 0.2f;
    const float SecondsToReveal = 0.5f;
    const float SecondsToResult = 1.5f;

    bool m_IsSkipped;

    /// <summary>True from before the ad until the result shows.</summary>
    public static bool IS_DOING_UPGRADE { get; private set; }

    public void ClickUpgrade() => Learn(byAd: false).Forget("Learning a talent");

    public void ClickFreeAdUpgrade() => Learn(byAd: true).Forget("Learning a talent for an ad");

    public void ClickSkip()
    {
        if (m_IsSkipped) return;

        m_IsSkipped = true;
        btnSkip.Hide();
        UpgradeUtils.SetSkipCount(DBHelper.State.talent_skip_count + 1);
    }

    /// <summary>Runs the light over some tiles, which say nothing of the outcome.</summary>
    public async Task DoAnimateUpgrade()
    {
        List<ItemUpgrade> unlit = [.. m_Tiles];
        for (int lit = 0; lit < TilesLit && unlit.Count > 0 && !m_IsSkipped && IsLive; lit++)
        {
            var tile = Dice.Pick(unlit);
            unlit.Remove(tile);
            tile.DoAnimate();
            SoundConfig.getInstance().PlaySoundTalentIdle();
            float end = Clock.RealTime + SecondsPerTile;
            await Later.Until(() => m_IsSkipped || Clock.RealTime >= end);
        }
        SoundConfig.getInstance().PlaySoundBuy();
    }

    public void DoConfirmUpgrade(DBPlayerUpgrade talent) => TileOf(talent)?.ShowAnimConfirm();

    public void DoOpenUpgrade(DBPlayerUpgrade talent)
    {
        if (TileOf(talent) is not { } tile) return;

        tile.SetUpgrade(talent);
        if (talent.level == 1) tile.ShowAnimUnlock();
        else tile.ShowAnimLevelUp();
        SoundConfig.getInstance().PlaySoundBuy();
    }

    // The tiles tell nothing meanwhile, and the keys' mark goes to none.
    void Lock(bool isLocked)
    {
        IS_DOING_UPGRADE = isLocked;
        if (!IsDestroyed) listUpgradeHolder.Object.GetOrAdd<Group>().TakesPointer = !isLocked;
        SceneHome.instance?.SetBlockTabMenu(isLocked);
    }

    async Task Learn(bool byAd)
    {
        var status = m_UpgradeStatus;
        if (IS_DOING_UPGRADE || byAd != status.can_free_ad_upgrade) return;

        using var hold = SceneHome.HoldPopups();
        Lock(true);
        try
        {
            if (byAd && !await QLAdUtils.ShowRewardedVideoAsync("")) return;

            float powerBefore = DBHelper.CurrentGameData.total_power;
            var answer = OfflineLogic.DoUpgrade(status);
            if (!Claiming.Accept(answer) || answer.data?.player_upgrade is not { } talent || !IsLive) return;

            if (!byAd) btnUpgrade.Costs = Toll.None;
            await Present(talent, byAd);
            GameUtils.AnnouncePower(powerBefore);
        }
        finally
        {
            Lock(false);
            if (IsLive) Refresh();
        }
    }

    async Task Present(DBPlayerUpgrade talent, bool byAd)
    {
        m_IsSkipped = false;
        UIHeader.ForceHide();
        btnUpgrade.Object.Hide();
        btnFreeAdUpgrade.Hide();
        btnSkip.Show();
        await DoAnimateUpgrade();
        if (IsLive) await Reveal(talent, atOnce: byAd && m_IsSkipped);
        if (SceneHome.instance is null) return;

        UIHeader.getInstance().Show();
        UIHeader.getInstance().ShowRune(IsLive);
        SoundConfig.getInstance().PlaySoundTalentCollected();
        PopupUpgradeTalent.getInstance().Show(talent, m_IsSkipped);
    }

    async Task Reveal(DBPlayerUpgrade talent, bool atOnce)
    {
        btnSkip.Hide();
        DoConfirmUpgrade(talent);
        if (!atOnce) await Later.RealSeconds(SecondsToReveal);
        if (IsLive) DoOpenUpgrade(talent);
        if (!atOnce) await Later.RealSeconds(SecondsToResult);
    }

    [OnReset]
    static void Reset() => IS_DOING_UPGRADE = false;
}
