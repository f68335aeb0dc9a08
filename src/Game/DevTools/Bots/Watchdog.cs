using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Checks what must hold in every frame, whatever the player does.</summary>
public sealed class Watchdog
{
    /// <summary>Longer than any countdown or slow motion.</summary>
    const int MostFramesHeld = 8 * 60;

    /// <summary>
    /// A popup that is kept for its next showing may fill, and keeps its pictures, but only so much. The home's tabs fill as they are opened:
    /// the shop and a full bag alone bring 1,700 objects.
    /// </summary>
    const int MostNewObjects = 3000;
    const int MostNewMegabytes = 40;

    /// <summary>Game seconds; longer than a boss's warning or a death.</summary>
    const float LongestStandstill = 20;

    /// <summary>The objects in each tree when its name first came up: a second tree of the same name is growth, a new popup is none.</summary>
    readonly Dictionary<string, int> m_FirstSizes = [];

    int m_FramesHeld;
    float m_SecondsAlone, m_SecondsRooted;
    float m_DuelTime;
    Vector2 m_HeroPlace;
    int m_GainsAtResult;
    string m_Place = "";
    Wealth? m_Wealth;
    Wealth? m_WealthAtEnd;
    Wealth m_AtStartOfRun;
    bool m_IsTrial;

    public List<string> Faults { get; } = [];

    /// <summary>How often each place has come up.</summary>
    public SortedDictionary<string, int> Places { get; } = [];

    /// <summary>By how many objects its trees had grown at each visit home since the game's start, and what it held.</summary>
    public List<(int Growth, long Megabytes)> Loads { get; } = [];

    public void Fail(string fault)
    {
        lock (Faults) Faults.Add($"{fault} (at {Tour.Place}, frame {Clock.Frame})");
    }

    public void Hear(LogLevel level, string line)
    {
        if (level == LogLevel.Error) Fail(line);
    }

    /// <summary>To be called after each frame.</summary>
    public void Look()
    {
        if (Faults.Count > 0) return;

        if (Tour.Place != m_Place) NotePlace(Tour.Place);
        CheckTime();
        CheckBattle();
        if (Scenes.Current != SceneConfig.SCENE_SPLASH && DBHelper.GetGameData() is { } player) CheckWealth(player);
    }

    /// <summary>The game is about to end: the next one must find what the player has now.</summary>
    public void NoteEnd()
    {
        Log.Info($"The game ends at {Tour.Place}");
        if (m_Wealth is not null && DBHelper.GetGameData() is { } player) m_WealthAtEnd = Wealth.Of(player);
        m_Wealth = null;
        Loads.Clear();
        m_FirstSizes.Clear();
    }

    public void CountAtHome()
    {
        var trees = SceneObject.FindAll<Component>(includeHidden: true).DistinctBy(part => part.Object).CountBy(part => part.Object.Root.Name)
            .Select(tree => (Name: tree.Key, Growth: Math.Max(0, tree.Value - FirstSizeOf(tree.Key, tree.Value)))).ToList();
        Loads.Add((trees.Sum(tree => tree.Growth), GC.GetTotalMemory(forceFullCollection: true) >> 20));
        var first = Loads[0];
        var last = Loads[^1];
        if (last.Growth > MostNewObjects || last.Megabytes - first.Megabytes > MostNewMegabytes)
            Fail($"Objects and megabytes pile up, most of all in {trees.MaxBy(tree => tree.Growth)}: {string.Join(' ', Loads)}");
    }

    int FirstSizeOf(string name, int size)
    {
        m_FirstSizes.TryAdd(name, size);
        return m_FirstSizes[name];
    }

    void NotePlace(string place)
    {
        Log.Info($"Frame {Clock.Frame}: {place}");
        m_Place = place;
        Places[place] = Places.GetValueOrDefault(place) + 1;
    }

    void CheckTime()
    {
        bool isPlaying = InGameManager.Battle is not null || PopupBounceWick.IsOpen || PopupWhackAMole.IsOpen;
        bool isHeld = (Clock.Scale < 1 || InGameManager.IS_PAUSE) && (!isPlaying || Canvas.TopDialog is null);
        m_FramesHeld = isHeld ? m_FramesHeld + 1 : 0;
        if (m_FramesHeld > MostFramesHeld) Fail($"Time runs at {Clock.Scale} without a popup");
        if (Clock.Scale > 0 && PopupManager.HoldsPause && InGameManager.IS_ON_GAME) Fail("The battle goes on behind a popup that pauses");
    }

    void CheckBattle()
    {
        if (InGameManager.Battle is not { MISSION_STARTED: true } battle || Canvas.TopDialog is not null)
        {
            m_SecondsAlone = m_SecondsRooted = 0;
            return;
        }

        // A duel has no enemies but its clock, and its heroes obey nobody.
        bool isDuel = battle is SceneArenaMode;
        bool goesOn = isDuel ? battle.m_Timer != m_DuelTime : battle.m_ListEnemies.Any(enemy => enemy.CanFocus());
        m_DuelTime = battle.m_Timer;
        m_SecondsAlone = goesOn ? 0 : m_SecondsAlone + Clock.Delta;
        if (isDuel || battle.m_Hero.Position != m_HeroPlace)
        {
            m_HeroPlace = battle.m_Hero.Position;
            m_SecondsRooted = 0;
        }
        else if (Controls.Axis.Length() > 0.5f || !battle.m_Hero.IS_ALIVE) m_SecondsRooted += Clock.Delta;
        if (m_SecondsAlone > LongestStandstill) Fail("The battle neither brings enemies nor ends");
        if (m_SecondsRooted > LongestStandstill) Fail("The hero does not obey");
    }

    void CheckWealth(DBGameData player)
    {
        var wealth = Wealth.Of(player);
        if (wealth.Gold < 0 || wealth.Ruby < 0 || player.stamina.value < 0) Fail($"A balance is negative: {wealth}");
        if (player.data.skip_ads_token < 0 || player.data.keys.Values.Any(count => count < 0)) Fail("Keys or skip tokens are negative");
        CheckPayment(wealth);
        CheckPets(player.data);

        // A first mission that was left before its first step is begun, and counted, again.
        if (m_WealthAtEnd is { } left && left with { Runs = wealth.Runs } != wealth) Fail($"The player left {left} and finds {wealth}");

        // The run's own reward and one bonus.
        m_GainsAtResult = !UIMissionComplete.IsOpen ? 0 : m_GainsAtResult + (wealth.Gold > m_Wealth?.Gold ? 1 : 0);
        if (m_GainsAtResult > 2) Fail("A result has paid too often");
        m_Wealth = wealth;
        m_WealthAtEnd = null;
    }

    /// <summary>A pet stands in one place only, and nobody in two.</summary>
    void CheckPets(DBUserProperty state)
    {
        if (state.pet_material < 0 || state.pet_evolve_material < 0 || state.training_material < 0) Fail("A pet's food or weights are negative");

        var slots = DBHelper.GetPlayerEquipment();
        var (one, two, three) = (slots.pet_main, slots.pet_main_2, slots.pet_main_3);
        if (one != "" && (one == two || one == three) || two != "" && two == three) Fail("A pet stands in two places");
        if (IsLost(one) || IsLost(two) || IsLost(three)) Fail("A place holds a pet that is gone");

        static bool IsLost(string uid) => uid != "" && DBHelper.GetPlayerPetByUID(uid) is null;
    }

    /// <summary>
    /// Also across a new start of the game, a run that has been begun once has one result at most. A trial whose pack is bought becomes a
    /// story run, whose beginning nobody has counted.
    /// </summary>
    void CheckPayment(Wealth wealth)
    {
        bool isTrial = InGameManager.Battle is not null && GameDataManager.getInstance().m_GameMode == GameMode.TrialMode;
        bool isBegun = (wealth.Player, wealth.Runs) != (m_AtStartOfRun.Player, m_AtStartOfRun.Runs);
        if (isBegun || m_IsTrial && !isTrial && InGameManager.Battle is not null) m_AtStartOfRun = wealth;
        m_IsTrial = isTrial;
        if (wealth.Results > m_AtStartOfRun.Results + 1) Fail("A run has been paid twice");
    }

    readonly record struct Wealth(string Player, long Gold, long Ruby, int Items, int Level, int Runs, int Results)
    {
        public static Wealth Of(DBGameData player) => new(
            player.playerUid, player.gold, player.ruby, DBHelper.GetList<DBPlayerEquipmentItem>().Count, player.level,
            player.data.game_play_count.Values.Sum(world => world.m_PlayCount),
            player.data.game_play_count.Values.Sum(world => world.m_WinCount + world.m_LoseCount));
    }
}
