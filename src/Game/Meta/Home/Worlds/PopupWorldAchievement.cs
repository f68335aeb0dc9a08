using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The ladder of the worlds' chests: the last, this and the next, sliding on as they are claimed.</summary>
public sealed class PopupWorldAchievement : SingletonPopup<PopupWorldAchievement>
{
    const int AdMultiplier = 2;

    /// <summary>The flags reach this far to the left of the middle: the outermost is the one that slides away.</summary>
    const int FlagsBefore = 2;

    // Where the track meets the last flag, and the one in the middle.
    const float ToLast = 0.16f, ToMiddle = 0.5f;

    [Child] Label m_Title = null!;
    [Child] SceneObject m_FlagHolder = null!;
    [Child] ProgressBar m_Track = null!;
    [Child] ItemWorldAchievement[] listItemChievement = [];
    [Child] Avatar m_Start = null!;
    [Child] SceneObject m_Goal = null!;
    [Child] Label txtDesc = null!;
    [Child] SceneObject m_Rewards = null!;
    [Child] SceneObject m_Full = null!;
    [Child] Label m_FullText = null!;
    [Child] Button buttonCollect = null!;
    [Child] SceneObject m_BtnDouble = null!;
    [Child] Label m_TxtDouble = null!;

    List<DBWorldConfig> m_Worlds = [];
    List<WorldAchievement> m_Due = [];
    WorldAchievement? m_Current;

    /// <summary>Opens the whole ladder, at the first chest that has not been taken.</summary>
    public static void ShowNext()
    {
        // Who finds them by himself needs no announcement.
        if (GameFeaturesUtils.GetListNewFeatureUnlock().Contains(GameFeature.ChapterChest))
            GameFeaturesUtils.SetUnlockFeature(GameFeature.ChapterChest);
        getInstance().Show(WorldUtils.GetLadderWorlds());
    }

    /// <summary>Only the chests of one world, for its card on the map.</summary>
    public void Show(DBWorldConfig world) => Show([world]);

    public void ClickClaim() => Claim(doubled: false);

    public void ClickClaimX2() => Claim(doubled: true);

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, () => UpdateUI(slides: false));

    protected override void OnDisable() => Messages.Remove(this);

    void Show(List<DBWorldConfig> worlds)
    {
        m_Worlds = worlds;
        Show();
        UpdateUI(slides: false);
    }

    void Claim(bool doubled)
    {
        if (m_Current is not { } goal) RemovePopup();
        else if (!goal.CanClaim) Toast.Show(txtDesc.Text);
        else SaleOf(doubled ? [goal] : m_Due, doubled).Start(this);
    }

    // An ad doubles the chest that is shown; without one, all that wait are taken at once.
    Sale SaleOf(List<WorldAchievement> goals, bool doubled) => new(
        () => doubled ? Price.Ad("world_achievement_ad") : Price.Free,
        async _ => goals is [var goal]
            ? await APIHelper.ReceiveAchievement(goal.Row, doubled ? AdMultiplier : null)
            : OfflineLogic.ReceiveAchievements(goals.ConvertAll(goal => goal.Row)))
    {
        Done = () =>
        {
            foreach (var goal in goals) LogClaim(goal, doubled);
            GameFeaturesUtils.PassOverAnnouncement(GameFeature.ChapterChest);
            if (IsLive) UpdateUI(slides: true);
        },
    };

    static void LogClaim(WorldAchievement goal, bool doubled)
    {
        string id = goal.Row.achieveId;
        QLGameLog.LogEvent(
            QLGameLogCode.chapter_chest_claim, ("chapter_id", id), ("achieveId", id), ("time", id.Split('-').ElementAtOrDefault(1)),
            ("level", goal.Number), ("claim_ad", doubled ? "true" : "false"));
    }

    void UpdateUI(bool slides)
    {
        List<WorldAchievement> ladder = [.. m_Worlds.SelectMany(WorldUtils.GetGoals)];
        int current = ladder.FindIndex(goal => !goal.IsReceived);
        m_Current = ladder.ElementAtOrDefault(current);
        m_Due = ladder.FindAll(goal => goal.CanClaim);
        m_FlagHolder.SetActive(m_Current is not null);
        m_Goal.SetActive(m_Current is not null);
        m_Full.SetActive(m_Current is null);
        m_BtnDouble.SetActive(m_Current is { CanClaim: true } && MonetizationManager.EnableAdsRewards());
        m_TxtDouble.Term = m_Due.Count > 1 ? "Home/doubles_this" : "Home/doubles";
        buttonCollect.Look = m_Current switch { null => "calm", { CanClaim: true } => "claim", _ => "off" };
        buttonCollect.Caption?.Term = m_Current is null ? "Common/ok" : m_Due.Count > 1 ? "Common/claim_all" : "Common/claim";

        // The map shows one world alone, and the others' chests may still wait.
        var shown = m_Current?.World ?? (m_Worlds is [var only] ? only : null);
        m_Title.Text = shown is null ? Texts.Of("Home/world_achieve_title") : WorldUtils.GetTitle(shown);
        m_FullText.Term = shown is null ? "Home/world_achieve_full" : "Home/world_achieve_done";
        if (m_Current is not { Row: var row }) return;

        ShowFlags(ladder, current, slides);
        m_Track.Value = m_Current.IsReached ? ToMiddle : ToLast;
        string minutes = NumberHelper.Plain((row.value / 60f).roundValue(1));
        txtDesc.Text = Texts.Of(m_Current.IsTop ? "Home/world_achieve_complete" : "Home/world_achieve_time", minutes);
        txtDesc.Icon = m_Current.IsReached ? Assets.Load<Picture>("Images/ui/check") : null;
        OfferMgr.ShowReturnList(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), m_Rewards);
    }

    void ShowFlags(List<WorldAchievement> ladder, int current, bool slides)
    {
        // Before the first chest stands the player himself.
        m_Start.SetActive(current == 0);
        if (current == 0) m_Start.LoadAvatar(DBHelper.GetPlayer()?.avatar);
        foreach (var (index, flag) in listItemChievement.Index())
        {
            int slot = index - FlagsBefore;
            var goal = ladder.ElementAtOrDefault(current + slot);
            flag.Object.SetActive(goal is not null);
            if (goal is null) continue;

            flag.SetAchievement(goal);
            flag.Place(slot, slides);
        }
    }
}
