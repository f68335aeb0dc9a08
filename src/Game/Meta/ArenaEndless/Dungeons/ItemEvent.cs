using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A dungeon's card: when it is open, what it costs, what it can bring, and the prizes of its rooms.</summary>
public sealed class ItemEvent : Component
{
    const float ArrivalSeconds = 0.5f;
    const int SecondsInMinute = 60;

    [Child] Image m_Picture = null!;
    [Child] Label txtName = null!;
    [Child] Label txtDesc = null!;
    [Child] TimeLeft txtTimeStart = null!;
    [Child] Group m_Open = null!;
    [Child] Label txtHeroType = null!;
    [Child] Label txtDifficult = null!;
    [Child] SceneObject pRewardHolder = null!;
    [Child] EventShardRun m_ShardRun = null!;
    [Child] Layout achievementHolder = null!;
    [Child] SceneObject uiBottom = null!;
    [Child] Button layoutBtnPlay = null!;
    [Child] SceneObject layoutMaxTry = null!;
    [Child] Label txtStamina = null!;
    [Child] Label txtDailyCap = null!;
    [Child] SceneObject uiBottomRecharge = null!;
    [Child] Label txtRecharge = null!;
    [Child] PriceButton m_BtnRecharge = null!;

    Action? m_Reload;

    public DBEvent Dungeon { get; private set; } = new();

    public bool HasTry => layoutBtnPlay.IsUsable;

    /// <summary>Whether the page leads on here.</summary>
    public bool IsWayOn { set => layoutBtnPlay.Main = value; }

    EventDifficult Difficulty => (EventDifficult)Math.Clamp((int)EventUtils.GetEventDiff(Dungeon), 0, Math.Max(0, Dungeon.difficult - 1));

    /// <param name="reload">Lists the dungeons anew: one has opened or closed.</param>
    public void SetEvent(DBEvent dungeon, Action reload)
    {
        Dungeon = dungeon;
        m_Reload = reload;
        m_Picture.Picture = GameUtils.LoadImage($"Images/World/{DBHelper.GetWorldByIndex(dungeon.worldId)?.name_code}");
        txtName.Term = $"Default/{dungeon.name_code}";
        txtDesc.Term = $"Default/{dungeon.name_code}_desc";
        txtStamina.SetNumber(dungeon.stamina);
        m_BtnRecharge.Sell(new Sale(() => Price.Ruby(dungeon.recharge_price), _ => OfflineLogic.RechargeEvent(dungeon))
        {
            Name = txtName.Term,
            Changed = UpdateDailyCap,
        });
        UpdateHeroType();
        UpdateTimeStart();
        UpdateEventDiff();
    }

    public void ClickPlay() => SceneEvent.StartEvent(Dungeon, Difficulty);

    public void ClickEventDifficult()
    {
        EventUtils.SetEventDiff(Dungeon, (EventDifficult)(((int)Difficulty + 1) % Math.Max(1, Dungeon.difficult)));
        UpdateEventDiff();
    }

    /// <summary>Pays the rooms that were cleared, when the player has had a moment to look.</summary>
    public void CheckAchivement()
    {
        if (EventUtils.CheckEventAchievementSuccess(Dungeon).Count > 0) Later.CallInRealTime(ArrivalSeconds, DoCheckAchivement, Object);
    }

    void DoCheckAchivement()
    {
        var paid = EventUtils.CheckEventAchievementSuccess(Dungeon).ConvertAll(room => room.achieveId);
        if (!Claiming.Accept(OfflineLogic.GetEventAchievement(EventUtils.CheckEventAchievementSuccess(Dungeon)))) return;

        List<ItemReward> coins = [];
        foreach (var room in achievementHolder.Object.GetAllInChildren<EventAchievement>())
            if (paid.Contains(room.GetAchievementId())) coins.Add(room.Prize);
        CountFXManager.ShowFXCountRewards(coins);

        // A prize that has flown into the bag leaves its cell empty.
        SetEventAchievement();
    }

    /// <summary>Tells whom the dungeon favours, if anybody.</summary>
    void UpdateHeroType()
    {
        var (element, bonus) = (Dungeon.data.enemy_v, Dungeon.data.v_effect);
        txtHeroType.SetActive(bonus > 0);
        txtHeroType.Icon = GameUtils.LoadElementIcon(element);
        string type = Texts.Of($"Default/element_{element}").ToUpperInvariant();
        txtHeroType.SetTerm("Default/event_hero_type", type, bonus.roundValue(3).percentValue());
    }

    void UpdateTimeStart()
    {
        var (isRunning, from, to) = EventUtils.GetEventAvailable(Dungeon);
        m_Open.Opacity = isRunning ? 1 : 0.5f;
        txtTimeStart.Format = seconds => MyUtils.FormatTimeDayOrHour(seconds / SecondsInMinute);
        txtTimeStart.Words = isRunning ? "Default/end_in" : "Default/start_in";
        var end = isRunning ? to : from;
        if (end < DateTime.MaxValue) txtTimeStart.Count(() => (end - Clock.Now).TotalSeconds, m_Reload);
        else
        {
            txtTimeStart.Stop();
            txtTimeStart.Label.Term = "Default/event_over";
        }
        UpdateDailyCap();
    }

    void UpdateDailyCap()
    {
        bool isRunning = EventUtils.IsRunning(Dungeon);
        int left = EventUtils.CountTriesLeft(Dungeon), recharges = Dungeon.max_recharge - EventUtils.GetRecharge(Dungeon);
        bool canRecharge = left < 1 && recharges > 0;
        uiBottom.SetActive(isRunning && !canRecharge);
        uiBottomRecharge.SetActive(isRunning && canRecharge);
        layoutBtnPlay.Object.SetActive(left > 0);
        layoutMaxTry.SetActive(left < 1);
        txtDailyCap.SetTerm("Default/event_daily_cap", Math.Max(0, left));
        txtRecharge.SetTerm("Default/recharge_left", recharges);
    }

    void UpdateEventDiff()
    {
        txtDifficult.Text = EventUtils.GetDifficultString(Difficulty);
        SetPReward();
        SetEventAchievement();
    }

    void SetPReward()
    {
        OfferMgr.Show(EventUtils.GetEventPossibleReward(Dungeon, Difficulty), pRewardHolder, hide_text: true);
        m_ShardRun.SetShard(Dungeon);
    }

    void SetEventAchievement() => achievementHolder.SetItems(
        EventUtils.GetEventAchievements(Dungeon, Difficulty), (EventAchievement cell, DBAchievement room) => cell.SetAchievement(room));
}
