using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>
/// The page of a small game, on the template <c>Shared/MiniEvents/MiniEventPage</c>: its time, its tokens, its quests and offers. A game
/// puts itself into the template, and overrides <see cref="UpdateGame"/>.
/// </summary>
public abstract class MiniEventPage<T>(MiniEventType type) : SingletonPopup<T> where T : MiniEventPage<T>
{
    [Child] TimeLeft txtTimeRemain = null!;
    [Child] Label txtTokenCount = null!;
    [Child] SceneObject m_Game = null!;
    [Child] SceneObject m_Missions = null!;
    [Child] EventQuestList m_Quests = null!;
    [Child] Button btnGame = null!;
    [Child] Button btnMissions = null!;
    [Child] CountBadge m_GameBadge = null!;
    [Child] CountBadge m_MissionsBadge = null!;

    public bool IsShowingMissions { get; private set; }

    /// <summary>Why the player has to stay where he is, as a term; null while he may go.</summary>
    protected virtual string? Holds => null;

    public override Action Return
    {
        get
        {
            bool missions = IsShowingMissions;
            return () => Open().ShowSide(missions);
        }
    }

    public override void Show()
    {
        base.Show();
        DBHelper.CheckDailyLoginMiniEvent(type);

        // A page that is open at the end of its event plays on.
        txtTimeRemain.Count(() => MiniEventUtils.GetSecondsLeft(type));
        ShowSide(missions: false);
    }

    public override void OnBackPress() => ClickBack();

    /// <summary>For the way back, and for Escape: from the quests to the game, and from there out.</summary>
    public virtual void ClickBack()
    {
        if (IsShowingMissions) ClickGame();
        else if (MayGo()) Hide();
    }

    public void ClickMissions()
    {
        if (MayGo()) ShowSide(missions: true);
    }

    public void ClickGame() => ShowSide(missions: false);

    public void ClickOffers()
    {
        if (MayGo()) PopupMiniEventOffer.getInstance().Show(type);
    }

    /// <summary>Draws all that can have changed. Whatever pays or grants has it drawn by itself.</summary>
    public void UpdateUI()
    {
        txtTokenCount.Text = AbbrevationUtils.AbbreviateNumber(MiniEventUtils.GetTokens(type));
        m_GameBadge.SetCalling(MiniEventUtils.GameCalls(type));
        m_MissionsBadge.SetCalling(MiniEventUtils.CanClaimAnyQuest(type));
        UpdateGame();
    }

    /// <summary>Draws the game as it stands.</summary>
    protected abstract void UpdateGame();

    /// <summary>Answers who may not go yet.</summary>
    protected virtual void TellWhy(string reason) => Toast.Show(Texts.Of(reason));

    /// <summary>Explains the game at the player's first visit.</summary>
    /// <param name="seenKey">Where that is stored.</param>
    protected static void CheckFirstTimeOpen(string seenKey, Action explain)
    {
        if (UserData.GetDataInt(seenKey) > 0) return;

        UserData.SetDataInt(seenKey, 1);
        explain();
    }

    protected override void OnCreate()
    {
        Assets.Preload($"{type}");

        // Every game pays, and would stand still for a frame while the first page of a reward is made.
        PopupChestOpen2.getInstance();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Messages.Observe(this, GameEvent.EVENT_UPDATE_MINI_EVENT, UpdateUI);
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        Messages.Observe(this, GameEvent.EVENT_NEW_DAY, BeginDay);
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        base.OnDisable();
    }

    void ShowSide(bool missions)
    {
        IsShowingMissions = missions;
        bool hasMissions = DBHelper.GetConfigInt("cf_show_quest_mini_event", 0) != 0;
        m_Game.SetActive(!missions);
        m_Missions.SetActive(missions);
        btnGame.Object.SetActive(missions);
        btnMissions.Object.SetActive(!missions && hasMissions);
        if (missions) m_Quests.Show(MiniEventQuestBook.Of(type), changed: UpdateUI);
        else UpdateUI();
    }

    bool MayGo()
    {
        if (Holds is { } reason) TellWhy(reason);
        return Holds is null;
    }

    void BeginDay()
    {
        DBHelper.CheckDailyLoginMiniEvent(type);
        ShowSide(IsShowingMissions);
    }
}
