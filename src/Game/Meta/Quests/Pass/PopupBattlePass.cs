using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The pass: the player's season and level above, and below its ladder of rewards or its tasks.</summary>
public sealed class PopupBattlePass : SingletonPopup<PopupBattlePass>
{
    public const int RewardsTab = 0, TasksTab = 1;

    const float GlideSeconds = 0.5f, RowPitch = 175, BannerWidth = 640;

    readonly InternetHelper _internetHelper = new();

    [Child] Label txtTitle = null!;
    [Child] Label txtName = null!;
    [Child] TimeLeft txtSeasonTime = null!;
    [Child] Label m_Ended = null!;
    [Child] Label m_EndedHint = null!;
    [Child] Image m_Banner = null!;
    [Child] RemoteImage m_ImgTop = null!;
    [Child] BPPoint bpPoint = null!;
    [Child] Rect m_LevelSign = null!;
    [Child] SceneObject m_Skip = null!;
    [Child] PriceButton btnPass = null!;
    [Child] SceneObject btnTest = null!;
    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] BPTrackHead[] m_Heads = [];
    [Child] RecyclingList rewardHolder = null!;

    int currentSeason;
    int m_MinItemShouldFocus;

    public override Action Return
    {
        get
        {
            int tab = m_Tabs.selectedTab;
            return () => Open().ShowTab(tab);
        }
    }

    /// <summary>The level before the focus stays in view: it may offer a second helping.</summary>
    int TopRow => Math.Max(0, m_MinItemShouldFocus - 1);

    static DBBattlePassReward? NextLevel => BattlePassUtils.GetNextReward(DBHelper.State.bp_token, DBHelper.State.bp_season);

    public static void ShowBattlePass() => Open();

    public static void CheckOpen() =>
        GamePlayerPrefs.Increase(GamePlayerPrefs.OPEN_BATTLE_PASS_COUNT);

    public override void Show()
    {
        BattlePassUtils.CheckAndResetBattlePass();
        base.Show();
        ShowTab(RewardsTab);
        btnTest.SetActive(GameUtils.IsTester());
        ShowSeason();
        UpdateBPStatus();
        CountFXManager.getInstance().SetTargetTransform(m_LevelSign, CountType.BattlePassToken);
        rewardHolder.View.Stop();
        if (rewardHolder.Count > 0) rewardHolder.ScrollTo(TopRow);
        _internetHelper.Init(MyFirebase.GetRemoteConfigInt(MyFirebase.BP_REQUIRE_INTERNET, 1), null);
        _internetHelper.CheckInternet();
    }

    public void ShowTab(int tab) => m_Tabs.SetTab(tab);

    /// <summary>Draws all anew, and glides on when the first level that has something to take is another one.</summary>
    public void UpdateBPStatus()
    {
        if (currentSeason != DBHelper.State.bp_season) ShowSeason();

        var levels = DBHelper.GetListBPReward(currentSeason);
        bpPoint.UpdateBPPoint();
        ShowTime();
        m_Skip.SetActive(BattlePassUtils.IsCurrent && !BattlePassUtils.IsFull);
        btnPass.Show(() => Price.Ruby(BattlePassUtils.GetSkipPrice(NextLevel?.token ?? 0)));
        m_Tabs[RewardsTab].Badge.SetCount(BattlePassUtils.CountPendingRewards(currentSeason));
        m_Tabs[TasksTab].Badge.SetCount(BattlePassUtils.CountPendingTasks(currentSeason));
        foreach (var head in m_Heads) head.UpdateUI();
        BPRewardItem.Fill(rewardHolder, levels);
        MoveFocus(levels);
    }

    public void ClickByPass()
    {
        if (NextLevel is { } next) PassSales.SkipTo(this, next, offersAd: true).Forget("Skipping a level");
    }

    public void ClickPurchase() => Offer(BPRewardType.Premium);

    public void ClickPurchase_ProMax() => Offer(BPRewardType.Premium2);

    public void ClickTest()
    {
        AchievementUtils.RecordAchievement(BattlePassTaskNameCode.PlayRun, 3);
        Messages.Post(GameEvent.BP_UPDATE_NOTI);
    }

    /// <summary>For when a time has run out: of the season, of the drawn tasks, or of a lock.</summary>
    public static void CatchUp()
    {
        BattlePassUtils.CheckAndResetBattlePass();
        Messages.Post(GameEvent.BP_UPDATE_NOTI);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Messages.Observe(this, GameEvent.BP_UPDATE_NOTI, UpdateBPStatus);
        Messages.Observe(this, GameEvent.EVENT_NEW_DAY, CatchUp);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, ShowSeason);
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        base.OnDisable();
    }

    static void Offer(BPRewardType type)
    {
        PopupPurchaseBP.getInstance().ShowPurchaseBP(is_promax: type == BPRewardType.Premium2);
        PassSales.Log(QLGameLogCode.battle_pass_purchase_click, ("bp_type", type));
    }

    void ShowSeason()
    {
        currentSeason = DBHelper.State.bp_season;
        var season = DBHelper.GetBPSeason(currentSeason);
        txtTitle.SetTerm("BattlePass/bp_title", BattlePassUtils.GetShownNumber(currentSeason));
        txtName.Text = LanguageUtils.FindTerm($"BattlePass/bp_name_{season?.name_code}") ?? Texts.Of("GameFeatures/BattlePass");
        m_Banner.Object.LocalScale = new Vector2(Math.Max(1, Canvas.ViewSize.X / BannerWidth));
        m_Banner.Picture = Assets.Find<Picture>($"Images/BattlePass/banner_{season?.name_code}")
            ?? Assets.Load<Picture>("Images/BattlePass/banner_meadow");
        m_ImgTop.LoadImageFromURL(season?.data.top_img);
    }

    void ShowTime()
    {
        bool isCurrent = BattlePassUtils.IsCurrent;
        m_Ended.SetActive(!isCurrent);
        m_EndedHint.SetActive(!isCurrent);
        txtSeasonTime.SetActive(isCurrent);
        if (BattlePassUtils.GetCurrentRunningSeason() is { } season) txtSeasonTime.Until(season.end_date, CatchUp);
    }

    void MoveFocus(List<DBBattlePassReward> levels)
    {
        int focus = levels.FindIndex(level => BattlePassUtils.Tracks.Any(type => BattlePassUtils.CanClaim(level, type)));
        if (focus < 0) focus = levels.FindLastIndex(BattlePassUtils.OnEnableReward);
        if (focus < 0 || focus == m_MinItemShouldFocus) return;

        m_MinItemShouldFocus = focus;
        if (rewardHolder is { IsLive: true, IsInitialized: true })
            rewardHolder.View.GlideTo(new Vector2(0, TopRow * RowPitch), GlideSeconds);
    }
}
