using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The festival: its money and time left on top, and six tabs below, whose panels are made when they are first opened.</summary>
public sealed partial class PopupSeasonEventSpin : SingletonPopup<PopupSeasonEventSpin>
{
    const int TestTokens = 100;

    [Child] Label m_Name = null!;
    [Child] TimeLeft txtTimeRemain = null!;
    [Child] Label txtTokenCount = null!;
    [Child] Label txtEventCoinCount = null!;
    [Child] Rect m_TargetMoveEventToken = null!;
    [Child] SceneObject m_ImgTopBG = null!;
    [Child] SceneObject m_ImgBotBG = null!;
    [Child] SceneObject m_ImgPopupBG = null!;
    [Child] SceneObject btnLeaderBoard = null!;
    [Child] SceneObject btnTest = null!;

    SeasonEventConfigModel? m_SeasonEventConfig;

    /// <summary>Keeps the hub as it is until the game has come to its end.</summary>
    public bool IsSeasonEventMiniGamePlaying => panelMiniGame is { IsPlaying: true };

    public override Action Return
    {
        get
        {
            var tab = currentTab;
            return () => Open().ShowTab(tab);
        }
    }

    public override void Show()
    {
        base.Show();
        LoadConfig();
        DBHelper.CheckDailyLoginSeasonEvent();
        ForceShowTabMiniGame();
        CountFXManager.getInstance().SetTargetTransform(m_TargetMoveEventToken, CountType.SeasonEventToken);
    }

    /// <summary>Does nothing while a game plays.</summary>
    public override void Hide()
    {
        if (!IsSeasonEventMiniGamePlaying) base.Hide();
    }

    /// <summary>While a game plays, the way back ends its motion instead.</summary>
    public void ClickBack()
    {
        if (IsSeasonEventMiniGamePlaying) panelMiniGame?.Skip();
        else Hide();
    }

    /// <summary>Writes what the player holds; the coins are left out while a game has yet to show what it has won.</summary>
    public void UpdateCurrency(bool coins = true)
    {
        var state = SeasonEventUtils.GetSeasonEventUserData();
        txtTokenCount.Text = AbbrevationUtils.AbbreviateNumber(state.season_event_token);
        if (coins && !IsSeasonEventMiniGamePlaying) txtEventCoinCount.Text = AbbrevationUtils.AbbreviateNumber(state.season_event_coin);
        UpdateNoti();
    }

    public void UpdateUI() => panelMiniGame?.UpdateUI();

    public void ShowBuyToken() => SellTokens(1);

    /// <summary>Opens the sale of tokens with so many picked.</summary>
    public void SellTokens(int missing)
    {
        if (!IsSeasonEventMiniGamePlaying) PopupSeasonEventSpinBuyToken.getInstance().Show(missing);
    }

    public void OnClickOpenSeasonEventLeaderBoard()
    {
        if (!IsSeasonEventMiniGamePlaying) PopupSeasonEventLeaderboard.Open();
    }

    /// <summary>For testers.</summary>
    public void TestAddEvenToken()
    {
        if (DBHelper.GetGameData() is not { } gameData) return;

        DBHelper.IncreaseSeasonEventToken(gameData, TestTokens, "test");
        DBHelper.SaveGameData();
        UpdateCurrency();
        UpdateUI();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Messages.Observe(this, GameEvent.UPDATE_MONEY, () => UpdateCurrency());
        Messages.Observe(this, GameEvent.EVENT_SEASON_EVENT, OnNewRow);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateText);
        Messages.Observe(this, GameEvent.EVENT_NEW_DAY, OnNewDay);
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        base.OnDisable();
    }

    // The row can also have changed while the hub was closed.
    void LoadConfig()
    {
        var season = SeasonEventUtils.GetSeasonEventConfigModel();
        if (season != m_SeasonEventConfig) DropPanels();
        m_SeasonEventConfig = season;
        SeasonEventArt.Show(m_ImgTopBG, m_SeasonEventConfig?._TopBgImg);
        SeasonEventArt.Show(m_ImgBotBG, m_SeasonEventConfig?._BotBgImg);
        SeasonEventArt.Show(m_ImgPopupBG, m_SeasonEventConfig?._PopupBGImg);
        tabBattle.SetActive(m_SeasonEventConfig?.HasMiniGame(SeasonEventMiniGame.Battle) == true);
        btnTest.SetActive(GameUtils.IsTester());
        txtTimeRemain.Count(SecondsLeft, Close);
        UpdateText();
    }

    void UpdateText()
    {
        m_Name.Text = SeasonEventUtils.GetWords("season_event_spin_title");
        txtDesc.Text = SeasonEventUtils.GetWords("season_event_spin_desc");
        UpdateUIMissions();
    }

    // By the dates that it was opened with, and not before a game that runs has come to its end.
    double SecondsLeft()
    {
        double left = DBHelper.GetSeasonEventTimeRemainInSeconds();
        return IsSeasonEventMiniGamePlaying ? Math.Max(1, left) : left;
    }

    void Close()
    {
        Toast.Show(Texts.Of("SeasonEvent/season_event_ended"));
        Hide();
    }

    // No day begins before the server has told the time, which it may be asked again just now.
    void OnNewDay() => MyTimeManager.getInstance().LoadServerTime((_, _) =>
    {
        if (!IsOpen) return;

        DBHelper.CheckDailyLoginSeasonEvent();
        UpdateCurrency();
        ShowTab(currentTab);
    });

    // Other stalls, or another festival: all panels are made anew, when whatever runs on them has come to its end.
    void OnNewRow() => Run(IRebuild());

    IEnumerator<Wait> IRebuild()
    {
        yield return Wait.Until(() => !IsSeasonEventMiniGamePlaying && !Sale.IsUnderWay(this));
        LoadConfig();
        ShowTab(currentTab);
    }
}
