using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The event dungeons, the open ones first, then the events' own worlds, and the heroes to go there with.</summary>
[Requires(typeof(SaveWatch))]
public sealed class SceneEvent : MyScene
{
    static string s_CurrentEventNameCode = "";
    static PlaceBeforeBattle s_Place = new();

    [Child] ScrollView m_Scroll = null!;
    [Child] Layout eventHolder = null!;
    [Child] Layout m_Worlds = null!;
    [Child] RecyclingList m_GridHeroesList = null!;

    /// <param name="currentEvent">The dungeon that the player comes from, or none.</param>
    public static void Open(string currentEvent)
    {
        s_CurrentEventNameCode = currentEvent;
        SceneConfig.LoadScene(SceneConfig.SCENE_EVENT, showLoading: true);
    }

    public void OnClickBack() => SceneHome.Open(SceneConfig.SCENE_EVENT, HomeTarget.DailyEvents);

    /// <summary>Pays for a run and begins it. A second press while the battle loads pays nothing.</summary>
    public static void StartEvent(DBEvent dungeon, EventDifficult difficulty)
    {
        if (Battle.Run.InGameManager.IS_TO_GAME) return;

        var answer = OfflineLogic.StartEvent(dungeon);
        if (answer.error_code == ErrorCode.EVENT_NOT_ENOUGH_STAMINA) SceneHome.OfferStamina();
        else if (Claiming.Accept(answer)) SceneHome.StartDungeon(dungeon, difficulty);
    }

    protected override void OnStart()
    {
        base.OnStart();
        SoundConfig.getInstance().PlayMusicHome();
        var header = UIHeader.getInstance();
        header.Show();
        header.ShowTitle("Default/event", OnClickBack);
        Get<Canvas>()?.OnBack = OnClickBack;
        LoadEvents();
        m_Worlds.SetItems(EventUtils.GetEventWorlds(), (ItemEventWorld cell, DBWorldConfig world) => cell.SetWorld(world));
        LoadListHeroes();
        ShowCurrent();
        AskForInternet();
    }

    public void LoadEvents()
    {
        EventUtils.CheckResetEvent();
        eventHolder.SetItems(EventUtils.InOrder(), (ItemEvent cell, DBEvent dungeon) => cell.SetEvent(dungeon, LoadEvents));
        ChooseWayOn();
    }

    protected override void OnDisable() => s_Place.Leave(m_Scroll);

    // The dungeon that the player comes from, or else the first that still has a try.
    void ChooseWayOn()
    {
        var cards = eventHolder.Object.GetAllInChildren<ItemEvent>();
        var open = cards.FindAll(static card => card.HasTry);
        var next = open.Find(static card => card.Dungeon.name_code == s_CurrentEventNameCode) ?? open.FirstOrDefault();
        foreach (var card in cards) card.IsWayOn = card == next;
    }

    static void AskForInternet()
    {
        var helper = new InternetHelper();
        helper.Init(MyFirebase.GetRemoteConfigInt(MyFirebase.EVENT_REQUIRE_INTERNET, InternetHelper.MayPlayAnyway), goOn: null);
        helper.CheckInternet();
    }

    // The rooms that were cleared pay on arrival.
    void ShowCurrent()
    {
        s_Place.Enter(m_Scroll);
        foreach (var card in eventHolder.Object.GetAllInChildren<ItemEvent>())
        {
            if (card.Dungeon.name_code == s_CurrentEventNameCode) s_Place.Show(m_Scroll, card.Object.Get<Rect>()!);
            card.CheckAchivement();
        }
        s_CurrentEventNameCode = "";
    }

    /// <summary>The chosen hero, or else the strongest, is marked.</summary>
    void LoadListHeroes()
    {
        var heroes = DBHelper.GetAllPlayersHeroModels();
        string chosen = GamePlayerPrefs.GetCurHeroID();
        if (!heroes.Exists(hero => hero.m_PlayerHeroUId == chosen) && HeroUtils.FindCurrentBestHero().Hero is { } best)
            chosen = best.m_PlayerHeroUId;
        m_GridHeroesList.SetItems(heroes, (ItemHero card, HeroModel hero) =>
        {
            card.SetHeroData(hero);
            card.SetSelected(hero.m_IsUnlock && hero.m_PlayerHeroUId == chosen);
            card.SetChangesTeam();
            card.m_OnClickHeroAva = OnClickHero;
        });
    }

    void OnClickHero(HeroModel hero)
    {
        if (!hero.m_IsUnlock)
        {
            Toast.Show(Texts.Of("Default/hero_lock"));
            return;
        }
        Battle.Run.GameDataManager.getInstance().ChooseHero(hero.m_PlayerHeroUId);
        LoadListHeroes();
    }

    [OnReset]
    static void Reset()
    {
        s_Place = new();
        s_CurrentEventNameCode = "";
    }
}
