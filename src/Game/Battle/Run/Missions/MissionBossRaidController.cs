/*
 * Runs a raid as a chain of single boss fights. ExtractMapData settles the order of bosses and the
 * map and only then adds the wave controller, so it must succeed before a level starts or stops.
 * StartLevel and ContinueLevel both lead to Fight, which enters the round and schedules its boss.
 * The wave controller calls OnRoundFinish, which notes the time taken and calls Fight for the next
 * round. The list of bosses fixes the number of rounds.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>One boss after another on one fenced map. Bosses and map come by lot, unless the run has them planned.</summary>
public sealed class MissionBossRaidController : MissionStoryModeController
{
    /// <summary>From here on the codes are of the great dragons, who need a seat of their own.</summary>
    const int FirstGreatBoss = 2000;

    public int m_NumberOfBosses = 5;

    /// <summary>The boss of each round.</summary>
    public readonly List<BossNameCode> m_ListBoss = [];

    BossRaidWaveController m_BossWaveController = null!;

    public override int RoundCount => m_ListBoss.Count;

    public override bool ExtractMapData()
    {
        // The bosses are settled before the map, and both before the wave controller, which takes
        // its map from here.
        if (!m_RoomModel.ParseData(m_RoomModel.m_EnemyData)) return false;

        var plan = RunData.Rules.RaidPlan;
        ConfigureEnemiesAppear(plan?.Bosses ?? "");
        // A tried level brings its own map type; otherwise the plan or the lot decides.
        if (!GenerateMap(RunData.m_TriedLevel is null ? PickMap(plan) : m_RoomModel.m_MapType)) return false;

        RunData.m_BossRaidMap = m_MapController.m_MapPartType;
        m_BossWaveController = Object.Add<BossRaidWaveController>();
        m_BossWaveController.m_MapController = m_MapController;
        m_BossWaveController.m_OnWaveFinish = OnRoundFinish;
        return true;
    }

    /// <summary>Takes the bosses from their names. A list with an unknown name, or of another length, is drawn anew.</summary>
    public void ConfigureEnemiesAppear(string enemyCache)
    {
        m_ListBoss.Clear();
        foreach (string name in enemyCache.Split(','))
        {
            if (Enums.TryNamed(name, out BossNameCode boss) && boss != BossNameCode.None) m_ListBoss.Add(boss);
        }
        // Unknown names are skipped above and only the count is checked: with five bosses wanted,
        // six names of which one is unknown still pass, while four known names are all thrown
        // away.
        if (m_ListBoss.Count != m_NumberOfBosses) PickBoss();
        RunData.m_BossRaidList = string.Join(',', m_ListBoss);
        foreach (var boss in m_ListBoss) GamePrefabManager.getInstance().GetPrefabEnemy(EnemyNameCode.None, boss);
    }

    public override void InitRoom()
    {
        m_MapController.m_CreateBoxes = m_MapController.m_CreateTrap = false;
        BossFight.RaiseFence(m_MapController, Vector2.Zero);
    }

    public override void StartLevel(int roundStart) => Fight(roundStart);

    /// <summary>
    /// The time is not used, so a resumed raid begins the fight of its round from the start.
    /// </summary>
    public override void ContinueLevel(int time, int roundStart) => Fight(roundStart);

    public override void StopMission()
    {
        m_BossWaveController.StopWave();
        StopRoutines();
    }

    protected override void OnRoundFinish()
    {
        if (Battle is { IS_ENDED_GAME: true }) return;

        // One entry per beaten boss, in the order of the rounds; MatchReport looks it up by round
        // number.
        RunData.m_TimeBossFought.Add(Clock.Time - RunData.m_TimeBossAppear);
        Fight(currentRound + 1);
        // Fight has moved on to the next round by now, so no perks are offered after the last
        // boss.
        if (currentRound < RoundCount && RunData.Rules.PicksAfterBoss > 0)
            InGameManager.getInstance().CallInstantPerk(RunData.Rules.PicksAfterBoss);
    }

    void Fight(int round)
    {
        // The share of bosses already beaten: round 2 of 5 gives 0.4. Without the cast,
        // whole-number division would give 0.
        Battle?.SetValueProgressBar((float)round / RoundCount);
        if (!EnterRound(round, VictoryDelay)) return;

        m_BossWaveController.SetBoss(m_ListBoss[currentRound]);
        m_BossWaveController.ScheduleWave(currentRound + 1);
    }

    /// <summary>The same boss may come more than once.</summary>
    void PickBoss()
    {
        m_ListBoss.Clear();
        var pool = Enum.GetValues<BossNameCode>().Where(boss => boss is > BossNameCode.None and < (BossNameCode)FirstGreatBoss).ToList();
        // A boss whose prefab does not load leaves the pool, so the loop ends even if none loads;
        // the list, and with it the number of rounds, is then shorter.
        while (m_ListBoss.Count < m_NumberOfBosses && pool.Count > 0)
        {
            var boss = Dice.Pick(pool);
            if (GameUtils.LoadPrefabBoss(boss) is null) pool.Remove(boss);
            else m_ListBoss.Add(boss);
        }
    }

    static MapPartType PickMap(RaidPlan? plan) => plan is { Map: not MapPartType.None and var planned } && Enum.IsDefined(planned)
        ? planned
        : Dice.Pick(Enum.GetValues<MapPartType>().Where(map => map != MapPartType.None).ToList());
}
