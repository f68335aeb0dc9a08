/*
 * Turns a level's text into a map and a list of rounds, and drives the battle through them by
 * index. Create only stores the text; ExtractMapData must succeed before InitRoom, StartLevel or
 * ContinueLevel, since these use the map and rounds that it builds. Each round reports its end to
 * OnRoundFinish, which credits it and activates the next. Every change of round goes through
 * EnterRound, which keeps currentRound and the run data in step and completes the room once the
 * rounds are used up.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

/// <summary>Owns a battle's map, and plays the rounds of its level one after the other.</summary>
public class MissionStoryModeController : Component
{
    /// <summary>The last boss is seen to fall before the result comes.</summary>
    public const float VictoryDelay = 3;
    const int CountdownBeats = 10;
    const int FirstWorldWithGoldChest = 2;

    public RoomModel m_RoomModel = new();
    public readonly List<EnemyRoundController> m_ListRoundEnemy = [];

    /// <summary>Counted from 0; after the last round it is the number of rounds.</summary>
    public int currentRound;

    /// <summary>There once <see cref="ExtractMapData"/> has succeeded.</summary>
    public MapControllerGenerate m_MapController { get; set; } = null!;

    public virtual int RoundCount => m_ListRoundEnemy.Count;

    /// <summary>
    /// Also true past the last round, and for a level without rounds.
    /// </summary>
    public bool IsLastRound => currentRound >= RoundCount - 1;

    protected static GameDataManager RunData => GameDataManager.getInstance();

    protected static InGameBase? Battle => InGameManager.Battle;

    /// <summary>
    /// Out of range once currentRound equals the number of rounds, so read it only after EnterRound
    /// has answered true.
    /// </summary>
    EnemyRoundController Round => m_ListRoundEnemy[currentRound];

    public static MissionStoryModeController Create(MapFile level, SceneObject? parent) =>
        Create<MissionStoryModeController>(level, parent);

    public static T Create<T>(MapFile level, SceneObject? parent) where T : MissionStoryModeController, new()
    {
        var mission = new SceneObject(level.Name, parent).Add<T>();
        mission.m_RoomModel.m_EnemyData = level.Text;
        return mission;
    }

    /// <summary>Reads the level, and builds its map and rounds with all that they will place. False when it cannot be played.</summary>
    public virtual bool ExtractMapData() => m_RoomModel.ParseData(m_RoomModel.m_EnemyData) && GenerateZones();

    /// <summary>Makes map and clock ready for the first round.</summary>
    public virtual void InitRoom()
    {
        SetUpBoxes();
        m_MapController.m_BossFence.ResetFence();
        m_MapController.m_BossFence.HideFence();
        m_MapController.ResetSpawnBoxTimer();
        m_MapController.ResetSpawnTrapTimer();
        // Taking all the rounds gives the length of the whole level.
        Battle?.SetTotalMapTime(SecondsBefore(RoundCount));
    }

    /// <summary>
    /// The index is written to the run data as well, and a negative one becomes 0.
    /// </summary>
    public virtual void PreStartLevel(int roundStart) => RunData.m_CurRound = currentRound = Math.Max(0, roundStart);

    public virtual void StartLevel(int roundStart)
    {
        if (!EnterRound(roundStart, VictoryDelay)) return;

        // ContinueLevel has no such step, so taking up a saved run drops no chest here.
        if (HasGoldChest() && InGameManager.Hero is { } hero) Battle?.DropGoldChestAtStart(hero.Position);
        Round.ActiveRound();
        TrackSeconds(0);
    }

    /// <summary>Takes up a saved run at a second of its clock. A boss that was due is announced again, and comes anew.</summary>
    public virtual void ContinueLevel(int time, int roundStart)
    {
        if (!EnterRound(roundStart, VictoryDelay)) return;

        // The saved time counts from the start of the level, while the waves and the boss go by
        // seconds within their round.
        int before = SecondsBefore(currentRound);
        int elapsed = Math.Max(0, time - before);
        float bossTime = Round.m_ZoneData.m_BossWaveData.m_StartTime;
        if (bossTime <= elapsed)
        {
            // With 300 seconds of earlier rounds, a boss due at 240 and a save at 550, elapsed is
            // 250. The clock then goes back to 540 less the warning time, but never to before the
            // round's start.
            float warningTime = MathF.Max(0, bossTime - EnemyWaveController.WarningSeconds);
            Battle?.SetTimer(before + warningTime);
            elapsed = (int)warningTime;
        }

        CountDownDefense(elapsed);
        TrackSeconds(elapsed);
        if (currentRound > 0 && !Round.m_ZoneData.IS_SKIP_BOSS_WAVE) EmergencyBlessingManager.EnterCooldownMagnetBlessing(elapsed);
        Round.ActiveRound(elapsed);
    }

    /// <summary>The place for something that the hero must fetch: the nearest that the level allows.</summary>
    public virtual Vector2 PlaceInReach(Vector2 place) => place;

    public virtual void StopMission()
    {
        // The rounds are stopped one by one, because StopRoutines here ends only this component's
        // own, such as a waiting countdown.
        foreach (var round in m_ListRoundEnemy) round.StopRound();
        StopRoutines();
    }

    /// <summary>Lays the ground. False for a map that has none.</summary>
    protected bool GenerateMap(MapPartType type)
    {
        if (MapControllerGenerate.Create(type, Object, m_RoomModel.m_CourtHeight) is not { } map) return false;

        m_MapController = map;
        return true;
    }

    bool GenerateZones()
    {
        // The map comes first, because every round is generated onto it.
        if (!GenerateMap(m_RoomModel.m_MapType)) return false;

        GenerateEnemies();
        return true;
    }

    void GenerateEnemies()
    {
        foreach (var zone in m_RoomModel.m_ListZoneData)
        {
            int number = m_ListRoundEnemy.Count + 1;
            var round = new SceneObject($"Round_{number}", Object).Add<EnemyRoundController>();
            round.GenEnemiesByWaves(zone, m_MapController);
            round.m_OnFinish = OnRoundFinish;
            // RoundCount is read when the round ends and the list is full; at this point the round
            // itself is not yet in it. This handler runs after OnRoundFinish, so it uses the
            // captured number and not currentRound, which has moved on by then.
            round.m_OnFinish += () => QLGameLog.SetZoneStatus(m_RoomModel, number, number == RoundCount, isFinish: true);
            m_ListRoundEnemy.Add(round);
        }
    }

    protected virtual void OnRoundFinish()
    {
        // The trial stops after its first round with an offer: the round is not credited and no
        // other is entered.
        if (RunData.m_GameMode == GameMode.TrialMode && currentRound == 0)
        {
            Battle?.OnEndTrialOfferSession();
            return;
        }

        // Must be read before EnterRound, after which Round is the next one or out of range.
        bool hadBoss = !Round.m_ZoneData.IS_SKIP_BOSS_WAVE;
        CreditRound();
        // The delay matters only if the round just finished was the last; it is 3 seconds after a
        // boss outside defence, else 0.
        if (!EnterRound(currentRound + 1, hadBoss && !RunData.IsDefense ? VictoryDelay : 0)) return;

        if (RunData.m_IsFirstTimePlay) EmergencyBlessingManager.CheckAvailability();
        if (hadBoss) EmergencyBlessingManager.EnterCooldownMagnetBlessing(0);
        Round.ActiveRound();
        CountDownDefense(0);
        if (hadBoss) m_MapController.ResetSpawnBoxTimer();
    }

    /// <summary>Beyond the last round it completes the room instead, and answers false.</summary>
    protected bool EnterRound(int round, float victoryDelay)
    {
        // Comes first, because the stat scale and the progress bar take the new currentRound. Both
        // are also set for the index just past the last round.
        PreStartLevel(round);
        RunData.SetRoundStatScale(currentRound);
        Battle?.SetProgressBarStatus(currentRound);
        if (currentRound < RoundCount) return true;

        Battle?.DoRoomComplete(victoryDelay);
        return false;
    }

    static void CreditRound()
    {
        DBHelper.AddPiggybankPoint();
        Deeds.Record(Deed.FinishRound);
    }

    /// <summary>
    /// With rounds of 300 and 240 seconds, round 0 gives 0, round 1 gives 300, and 2 gives the full
    /// 540.
    /// </summary>
    int SecondsBefore(int round) => m_ListRoundEnemy.Take(round).Sum(earlier => earlier.m_ZoneData.Seconds);

    static bool HasGoldChest() => UserData.GetBestWorld() >= FirstWorldWithGoldChest && RunData.Rules.HasGold
        && DBHelper.GetConfigInt("enable_ingame_gold_chest", 0) >= 1;

    protected void SetUpBoxes()
    {
        var map = m_MapController;
        var room = m_RoomModel;
        // Each value falls back to the room's own separately, so a world may set only some of
        // them.
        var ofWorld = RunData.WorldOfGround?.data?.box_config;
        map.m_BoxSpawnInterval = ofWorld?.box_spawn_interval ?? room.m_BoxSpawnInterval;
        map.m_BoxesPerSpawn = ofWorld?.box_per_spawn ?? room.m_BoxesPerSpawn;
        map.m_BoxSpawnDistanceMinScale = ofWorld?.box_spawn_distance_min ?? room.m_BoxSpawnDistanceMinScale;
        map.m_BoxSpawnDistanceMaxScale = ofWorld?.box_spawn_distance_max ?? room.m_BoxSpawnDistanceMaxScale;
        // Without any item chances there would be nothing to put in a box, so none are made.
        map.m_CreateBoxes = RunData.m_ListBoxItemChance.Count > 0;
    }

    static void TrackSeconds(int elapsed)
    {
        var tuning = GameConfigManager.getInstance();
        if (RunData.m_GameMode != GameMode.StoryMode || RunData.m_CurWorld < tuning.CF_TRACK_SECONDS_WORLD) return;
        // Gives the seconds left to the next mark: with an interval of 60 and 130 elapsed, 60 - 10
        // = 50. An interval of 0 turns tracking off, and the check also keeps the remainder from
        // dividing by zero.
        if (tuning.CF_TRACK_SECONDS >= 1) Battle?.TrackMinute(tuning.CF_TRACK_SECONDS - elapsed % tuning.CF_TRACK_SECONDS);
    }

    void CountDownDefense(int elapsed)
    {
        // Only the last round of a defence run counts down, towards the moment its boss wave
        // starts.
        if (RunData.IsDefense && IsLastRound) CountDown(Round.m_ZoneData.m_BossWaveData.m_StartTime - elapsed);
    }

    /// <summary>Has the last seconds of a span beaten out.</summary>
    protected void CountDown(float rest) =>
        Run(ITimeOutEffect(rest - CountdownBeats, rest < CountdownBeats ? (int)(CountdownBeats - rest) : CountdownBeats));

    static IEnumerator<Wait> ITimeOutEffect(float timeWait, int duration)
    {
        // With 25 seconds left it waits 15 and then hands over 10 beats; with 10 or fewer left it
        // starts at once.
        if (timeWait > 0) yield return Wait.Seconds(timeWait);
        Battle?.RunTimeOut(duration);
    }
}
