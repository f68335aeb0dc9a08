/*
 * Presents a finished battle and leads out of it. Show stores the figures, resets the sheet, puts
 * up the banner and starts ISequence, which counts up the numbers and ends in ShowReward.
 * OnClickContinue cuts that short and reaches the same end. ShowReward fills m_Cells and calls
 * ShowBtnReceive for the bonus and the way on. OnClickReceiveReward then has the header collect
 * the cells, lets an interstitial come and goes home.
 */
using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Closes a battle: joy first, numbers second, loot third, and one way on. The loot is on the account before it opens.</summary>
public sealed partial class UIMissionComplete : BattlePopup<UIMissionComplete>
{
    const float BannerSeconds = 1, StatsAfter = 1, LootAfter = 0.5f;
    const float CountSeconds = 0.6f, CellsApart = 0.05f;
    const int MostStaggered = 8;

    // A hero falls to the left of his feet.
    static readonly Vector2 s_FallenShift = new(90, 24);

    [Child] SceneObject[] m_WinPanel = [];
    [Child] SceneObject[] m_LosePanel = [];
    [Child] SceneObject m_Banner = null!;
    [Child] Label[] m_Outcome = [];
    [Child("m_Hero")] Rect m_HeroPlace = null!;
    [Child] Figure m_Hero = null!;
    [Child] SceneObject m_Sheet = null!;
    [Child] Label txtChapter = null!;
    [Child] Label txtResult = null!;
    [Child] Label txtBestTime = null!;
    [Child] Label txtKillCount = null!;
    [Child] Label txtGoldCount = null!;
    [Child] Label m_GoldCaption = null!;
    [Child] SceneObject m_BattleResult = null!;
    [Child] SceneObject m_GoldCountContainer = null!;
    [Child] SceneObject rewardHolder = null!;
    [Child] SceneObject listRewardHolder = null!;
    [Child] Label m_NoReward = null!;
    [Child] Label m_Hint = null!;
    [Child] Button m_Skip = null!;
    [Child] Button btnContinue = null!;

    OfferData m_Reward = new();
    BaseRewardResponse? m_RewardResponse;
    List<ItemReward> m_Cells = [];
    Routine? m_Sequence;
    /// <summary>
    /// m_IsLeaving is set by the first press on the way on, so that a second press cannot collect
    /// and go home again; the next Show clears it.
    /// </summary>
    bool m_IsWin, m_IsLeaving;
    int m_KillCount;
    /// <summary>
    /// The gold counted during the run, and the gold in the reward. A bonus claim multiplies both.
    /// </summary>
    long m_GoldEarned, m_GoldPaid;

    static GameMode Mode => RunData.m_GameMode;
    static ModeRules Rules => RunData.Rules;

    public void Show(
        bool isWin, float timeSurvived, int killCount, long goldCount, int currentRound, RoomModel roomModel,
        BaseRewardResponse? rewardResponse, OfferData reward)
    {
        m_IsWin = isWin;
        m_KillCount = killCount;
        m_GoldEarned = goldCount;
        m_RewardResponse = rewardResponse;
        m_Reward = reward;
        m_GoldPaid = reward.gold;
        m_IsLeaving = false;
        TutorialMgr.ClearCallback();
        QLAdUtils.HideBanner();
        AdMediationMgr.CheckReloadInterstitial();
        Show();
        // Stops all routines, so it must come before ISequence is started. It also hides the parts
        // that the sequence brings back one by one.
        ResetLayout();
        ShowBanner(Rules.Outcome(isWin, currentRound));
        txtChapter.Text = Rules.Title(roomModel.m_WorldID);
        // After a loss, a term given by the battle itself goes before the general hint of the
        // mode.
        m_Hint.Term = !isWin && InGameManager.Battle is { LossTerm: not "" } lost ? lost.LossTerm : Rules.HintTerm(isWin);
        txtResult.Text = timeSurvived.NumberToStringScientific();
        txtBestTime.Text = Record(timeSurvived, roomModel.m_WorldID);
        m_Sequence = Run(ISequence());

        QLGameLog.LogRunComplete(roomModel, isWin);
        GameTracking.ClearCurrentMission();
    }

    /// <summary>The result of a raid has no gold, and counts its bosses.</summary>
    public void ShowBossRaid(
        bool isWin, float timeSurvived, int killCount, int currentRound, RoomModel roomModel, BaseRewardResponse? rewardResponse,
        OfferData reward) =>
        Show(isWin, timeSurvived, killCount, goldCount: 0, currentRound, roomModel, rewardResponse, reward);

    /// <inheritdoc cref="ShowBossRaid"/>
    public void ShowClanBattle(
        bool isWin, float timeSurvived, int killCount, int currentRound, RoomModel roomModel, BaseRewardResponse? rewardResponse,
        OfferData reward) =>
        ShowBossRaid(isWin, timeSurvived, killCount, currentRound, roomModel, rewardResponse, reward);

    /// <summary>A tap while the numbers are still arriving shows everything at once.</summary>
    public void OnClickContinue()
    {
        // Has to stop first, or the sequence would reach ShowReward a second time and list the
        // loot twice.
        m_Sequence?.Stop();
        m_Sheet.Show();
        m_Sheet.Settle();
        m_BattleResult.Settle();
        rewardHolder.Settle();
        // The count runs as a tween on this label; left alive, it would overwrite the final
        // numbers set next.
        Tween.KillAll(txtKillCount.Object);
        ShowCounts(1);
        ShowReward();
    }

    public void OnClickReceiveReward()
    {
        if (m_IsLeaving || IsWatchingAd) return;

        m_IsLeaving = true;
        // No bonus can be claimed any more while the cells are being collected.
        HideOffers();
        DoReceiveReward().Forget("Leaving the result");
    }

    // The server may say only now that nothing waits.
    protected override void OnEnable() => Messages.Observe(this, NotificationKey.OnClanError, NameNoLoot);

    protected override void OnDisable()
    {
        base.OnDisable();
        Messages.Remove(this);
    }

    protected override void FillForRehearsal()
    {
        OfferMgr.ShowReturnList(Json.Clone(RunReward.Of(RunData, isWin: true, RunData.m_CurWorld)), listRewardHolder);
        btnContinue.Hide();
        m_Skip.Hide();
        HideOffers();
    }

    async Task DoReceiveReward()
    {
        var header = UIHeader.getInstance();
        // Rewards for a new level have their own popup in GoHome, so the header is told of them
        // before it collects.
        if (m_RewardResponse?.data is { is_next_level: true } granted) header.HoldBack(granted.level_up_rewards);
        await header.Collect([.. m_Cells]);
        // The scene may have ended during the wait; then there is neither an ad nor a way home to
        // start from here.
        if (IsDestroyed) return;
        CheckShowInter(m_IsWin ? AdInterPlace.game_win : AdInterPlace.game_lose, isWanted: true, () => GoHome().Forget("Going home"));
    }

    void ResetLayout()
    {
        StopRoutines();
        HideOffers();
        m_Skip.Hide();
        m_Sheet.Hide();
        m_NoReward.Hide();
        btnContinue.Hide();
        listRewardHolder.DestroyChildren();
        // Modes that count bosses show no gold, in keeping with ShowBossRaid, which passes 0 for
        // it.
        m_GoldCountContainer.SetActive(Rules.PaysLoot && !Rules.CountsBosses);
        rewardHolder.SetActive(Rules.PaysLoot);

        // They keep their room in the sheet while they wait.
        m_BattleResult.LocalScale = rewardHolder.LocalScale = Vector2.Zero;
    }

    void ShowBanner(string outcome)
    {
        foreach (var word in m_Outcome) word.Text = outcome;
        foreach (var part in m_WinPanel) part.SetActive(m_IsWin);
        foreach (var part in m_LosePanel) part.SetActive(!m_IsWin);
        m_Banner.Slam();

        // Without a hero the figure is hidden and the rest of the banner still shows.
        var look = InGameManager.Hero?.m_SkeletonAnim;
        m_Hero.Object.SetActive(look is not null);
        if (look is null) return;

        m_Hero.Data = look.Data;
        m_Hero.Skin = look.Skin;
        m_Hero.Weapon = look.Weapon;
        m_Hero.Rest();
        m_HeroPlace.Offset = m_IsWin ? Vector2.Zero : s_FallenShift;
        // A winner dances in a loop, in the pose of his weapon; a fallen hero plays his death once
        // and stays down.
        m_Hero.Play(m_IsWin ? $"dance_{look.Weapon?.Pose}" : HeroAnimUtils.DIE_ANIM, loop: m_IsWin);
    }

    // The line under the time.
    string Record(float timeSurvived, int world)
    {
        if (Rules.CountsBosses) return Texts.Of("Ingame/text_boss_killed", RunData.m_KilledBossTotal);
        if (Mode != GameMode.StoryMode || m_IsWin) return Texts.Of("Ingame/story_time");

        // The clock stands still at a boss, so many runs end at the same second.
        bool isComplete = UserData.IsWorldComplete(world);
        // Compares whole seconds: with a best of 300, a run of 300.9 counts as 300 and is no
        // record, while 301 is one.
        if (!isComplete && (int)timeSurvived > RunData.m_BestTimeBefore) return $"<color=#2f7d1c>{Texts.Of("Ingame/new_best")}</color>";

        float total = InGameManager.Battle?.GetTotalMapTime() ?? timeSurvived;
        // A completed world shows the full length of the map as its best. Otherwise the old best
        // is capped by that length: 640 on a map of 600 reads 600.
        float best = isComplete ? total : MathF.Min(total, RunData.m_BestTimeBefore);
        return $"{Texts.Of("Ingame/story_best_time")}: {best.NumberToStringScientific()}";
    }

    /// <summary>
    /// In real seconds: the banner stands alone until 1, the sheet and its numbers come then, the
    /// loot panel at 2, and the cells with the offers at 2.5.
    /// </summary>
    IEnumerator<Wait> ISequence()
    {
        yield return Wait.RealSeconds(BannerSeconds);
        m_Skip.Show();
        m_Sheet.Grow();
        m_BattleResult.Grow(CellsApart);
        ShowCounts(0);
        // Waits 0.4 seconds and counts for 0.6, so the numbers are complete just when the loot
        // panel grows.
        Tween.Value(0, 1, CountSeconds, ShowCounts, txtKillCount.Object).Delayed(StatsAfter - CountSeconds).InRealTime();
        yield return Wait.RealSeconds(StatsAfter);
        if (Rules.PaysLoot) rewardHolder.Grow();
        yield return Wait.RealSeconds(LootAfter);
        ShowReward();
    }

    void ShowCounts(float share)
    {
        txtKillCount.SetNumber((int)(m_KillCount * share));
        // Multiplied as double because a float holds only about seven digits: at the full share,
        // 16,777,217 gold would otherwise read one less.
        txtGoldCount.Text = AbbrevationUtils.AbbreviateNumber((long)(m_GoldEarned * (double)share));
        CaptionGold();
    }

    // What was picked up and what the caption adds make the gold among the loot.
    void CaptionGold()
    {
        // With 80 picked up and 100 paid, the caption names a prize of 20. When nothing was added,
        // it only says that this is the total.
        long prize = m_GoldPaid - m_GoldEarned;
        if (prize > 0) m_GoldCaption.SetTerm(Rules.PrizeTerm(m_IsWin), AbbrevationUtils.AbbreviateNumber(prize));
        else m_GoldCaption.Term = "Ingame/total_gold";
    }

    void ShowReward()
    {
        m_Skip.Hide();
        // The holder was emptied by ResetLayout. These cells are kept because a bonus claim raises
        // the count in one of them and leaving hands them to the header.
        m_Cells = OfferMgr.ShowReturnList(m_Reward, listRewardHolder);
        NameNoLoot();
        m_NoReward.SetActive(m_Cells.Count == 0);

        // What can be multiplied must not lie out of sight.
        var leading = Rules.HasTokens ? RewardType.season_event_token : RewardType.gold;
        // Moved before the loop below, which takes each cell's delay from its place.
        m_Cells.Find(cell => cell.data.type == leading)?.Object.SiblingIndex = 0;
        // The fourth cell waits 0.15 seconds; from the ninth on each waits 0.4, so long loot does
        // not drag on.
        foreach (var cell in m_Cells) cell.Object.Grow(Math.Min(cell.Object.SiblingIndex, MostStaggered) * CellsApart);
        if (m_Cells.Count > 0) Sounds.PlaySoundGetItem();
        if (m_RewardResponse?.data is { } granted) RewardShower.TellWhoCanJoin(granted.shards);
        ShowBtnReceive();
    }

    /// <summary>
    /// Called again when a clan error arrives, since the right words may change while the result is
    /// open.
    /// </summary>
    void NameNoLoot() => m_NoReward.Term = Rules.NoLootTerm(m_IsWin);

    // The screen stays until its scene ends, so that the emptied battlefield is not seen again.
    async Task GoHome()
    {
        RunData.ClearAllPopupOrder();
        RunData.ClearMissionData();
        // The battle may have left time slowed or stopped; it runs normally again before the
        // level-up popup and the next scene.
        Clock.Scale = 1;
        if (m_RewardResponse?.data is { is_next_level: true } granted)
            await PopupPlayerLevelUp.OpenAsync(DBHelper.CurrentGameData.level, granted.level_up_rewards);
        Rules.GoHome();
    }
}
