using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

// The six tabs. Their panels come from templates that are named like the tab, or like the game of the day.
public sealed partial class PopupSeasonEventSpin
{
    /// <summary>What lies behind the tabs, from left to right.</summary>
    public enum EventTab { Missions, Battle, DailyQuest, Checkin, Exchange, MiniGame }

    /// <summary>The two forms of the lucky spin.</summary>
    public enum SpinType { spin1, spin2 }

    const string PanelFolder = "Prefabs/UI/SeasonEvent/Panel/";
    const int NoTab = -1;

    static readonly SeasonEventMiniGame[] s_GamesBeforeTheWheel =
        [SeasonEventMiniGame.Lottery, SeasonEventMiniGame.SlotMachine, SeasonEventMiniGame.WheelOfFortune];

    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] ButtonTab tabBattle = null!;
    [Child] SceneObject panelHolder = null!;

    readonly Dictionary<EventTab, SeasonEventPanel> m_Panels = [];

    public EventTab currentTab { get; private set; } = EventTab.MiniGame;

    /// <summary>The game of the day; a festival that names none has the lucky spin.</summary>
    public static SeasonEventMiniGame MainGame => s_GamesBeforeTheWheel
        .Where(game => SeasonEventUtils.GetSeasonEventConfigModel()?.HasMiniGame(game) == true)
        .FirstOrDefault(SeasonEventMiniGame.LuckyWheel);

    SeasonEventMiniGamePanel? panelMiniGame => m_Panels.GetValueOrDefault(EventTab.MiniGame) as SeasonEventMiniGamePanel;

    /// <summary>Whether something waits behind a tab, apart from the chest that some of the games have.</summary>
    public static bool Calls(EventTab tab) => tab switch
    {
        EventTab.Missions => DBHelper.HasUnclaimedSeasonEventQuest(),
        EventTab.Battle => SeasonEventManager.ShouldShowNotiBattle(),
        EventTab.DailyQuest => SeasonQuestBook.Festival.HasUnclaimed,
        EventTab.Checkin => DBHelper.IsHasUnclaimEventCheckin(),

        // Who saves his coins for something dear has seen the rest.
        EventTab.Exchange => DBHelper.HasItemCanExchange() && !SeenToday.Has(SeasonEventExchangePanel.Stall),
        _ => DBHelper.HasSeasonEventSpinToken(),
    };

    public void OnClickTab(int tab)
    {
        if (!IsSeasonEventMiniGamePlaying && (EventTab)tab != currentTab) ShowTab((EventTab)tab);
    }

    public void ForceShowTabMiniGame() => ShowTab(EventTab.MiniGame);

    /// <summary>Shows a tab and hides the others; ignored while a game plays.</summary>
    public void ShowTab(EventTab tab)
    {
        if (IsSeasonEventMiniGamePlaying) return;

        if (tab == EventTab.Battle && !tabBattle.Object.ActiveSelf) tab = EventTab.MiniGame;
        var panel = tab == EventTab.Missions ? null : PanelOf(tab);
        if (tab != EventTab.Missions && panel is null)
        {
            Toast.Show(Texts.Of("SeasonEvent/stall_closed"));
            return;
        }
        foreach (var other in m_Panels.Values.Where(other => other != panel)) other.Hide();
        currentTab = tab;

        // The missions lie below the panels, and their tab has no chosen look.
        m_Tabs.SetTab(panel is null ? NoTab : (int)tab);
        m_Tabs.StepFrom((int)tab);
        m_Missions.SetActive(panel is null);
        btnLeaderBoard.SetActive(tab == EventTab.MiniGame && DBHelper.GetConfigInt("enable_season_event_leaderboard", 1) > 0);
        panel?.Show();
        UpdateUIMissions();
        if (panel is SeasonEventBattleBasePanel { PaysTokens: true }) PopupBuyX2SeasonEventToken.CheckShouldShow(OnBuyX2TokenSuccess);
    }

    public void OnClickBuyX2EventToken() => PopupBuyX2SeasonEventToken.getInstance().Show(
        $"{SeasonEventUtils.GetSeasonEventUserData().total_play_battle}", OnBuyX2TokenSuccess);

    /// <summary>For a change to what the battles cost or pay.</summary>
    public void UpdateUIBattle() => m_Panels.GetValueOrDefault(EventTab.Battle)?.UpdateUI();

    /// <summary>Marks the tabs behind which something waits.</summary>
    public void UpdateNoti()
    {
        bool hasChest = panelMiniGame is { HasChest: true } && OfflineLogic.FestivalChestProgress >= OfflineLogic.FestivalChestGoal;
        foreach (var tab in Enum.GetValues<EventTab>())
            m_Tabs[(int)tab].Badge.SetCalling(Calls(tab) || (tab == EventTab.MiniGame && hasChest));
    }

    static string PathOf(EventTab tab)
    {
        bool isBossDay = SeasonEventUtils.GetSeasonEventConfigModel()?._BattleMode == nameof(PlayType.BossSlayer);
        if (tab == EventTab.Battle && isBossDay) return $"{PanelFolder}SeasonEventBattlePanel_BossSlayer";
        if (tab != EventTab.MiniGame) return $"{PanelFolder}SeasonEvent{tab}Panel";
        if (MainGame != SeasonEventMiniGame.LuckyWheel) return $"{PanelFolder}SeasonEvent{MainGame}Panel";

        return SeasonEventUtils.GetSeasonEventConfigModel()?._EventActivity == nameof(SpinType.spin2)
            ? $"{PanelFolder}SeasonEventSpinPanel2"
            : $"{PanelFolder}SeasonEventSpinPanel";
    }

    void OnBuyX2TokenSuccess(bool isBought) => UpdateUIBattle();

    /// <summary>The tab's panel, made on the first call; null when the game has no template for it.</summary>
    SeasonEventPanel? PanelOf(EventTab tab)
    {
        if (m_Panels.TryGetValue(tab, out var made)) return made;

        string path = PathOf(tab);
        var season = m_SeasonEventConfig;
        var own = tab == EventTab.MiniGame && season is { _CustomMinigameTheme: true } ? Load($"{path}_{season._EventCode}") : null;

        // A game that this version lacks gives its place to the lucky spin.
        if (tab == EventTab.MiniGame) own ??= Load(path) ?? Load($"{PanelFolder}SeasonEventSpinPanel");
        var template = own ?? Load(path);
        Assets.PreloadArtOf([template]);
        if (template?.InstantiateHidden(panelHolder).Get<SeasonEventPanel>() is not { } panel) return null;

        panel.Object.GetOrAdd<Rect>().Stretch();
        return m_Panels[tab] = panel;

        static Template? Load(string path) => GameUtils.LoadPrefabUI(path[(path.LastIndexOf('/') + 1)..], path);
    }

    void DropPanels()
    {
        foreach (var panel in m_Panels.Values) panel.Object.Destroy();
        m_Panels.Clear();
    }
}
