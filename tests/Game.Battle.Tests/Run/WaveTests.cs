/*
 * Plays enemy waves in small made-up levels and checks how many enemies stand, which waves run and
 * when a round ends. Zone, Wave and Group build the level's data, Load passes it through JSON into
 * a new mission, and StartLevel or ContinueLevel sets that going. Load also fills m_Mission, so it
 * must come before Round or Running is used. Simulated time then passes, and the tests read the
 * scene through Alive and the mission through its round number.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class WaveTests : RunStateTest
{
    /// <summary>
    /// Nobody is a bare number cast to the enum, used for a boss that cannot be placed.
    /// </summary>
    const EnemyNameCode Orc = EnemyNameCode.act1_orc1, Elite = EnemyNameCode.act1_orc3, Nobody = (EnemyNameCode)9999;

    MissionStoryModeController m_Mission = null!;

    /// <summary>
    /// The hero must outlast the simulated seconds, whatever reaches him.
    /// </summary>
    public WaveTests() => Hero.CAN_NOT_DIE = true;

    EnemyRoundController Round => m_Mission.m_ListRoundEnemy[0];

    /// <summary>
    /// Each read searches the scene and makes a new list. A loop may therefore kill enemies as it
    /// goes, and Alive[0] after a death is the next one standing.
    /// </summary>
    List<EnemyController> Alive =>
        [.. SceneObject.FindAll<EnemyController>().Where(enemy => enemy.m_CurrentState != ZombieState.Die && IsOfWave(enemy))];

    [Fact]
    public void ATickPlacesEverythingOrNothingAndDeathsMakeRoom()
    {
        // A group is 2 batches of 2 places, so 4 enemies, and a tick places 2 groups, so 8. With a
        // limit of 9, the second tick still starts at 8 and goes to 16, and later ticks place
        // nobody.
        var group = Group(Orc, batches: 2, places: 2);
        Load(Zone(bossTime: 60, Wave(WaveType.Normal, 0, group, limit: 9, perTick: 2))).StartLevel(0);

        Seconds(0.5f);
        Assert.Equal(8, Alive.Count);
        Seconds(3);
        Assert.Equal(16, Alive.Count);
        // With 8 gone the count is below the limit again, so the next tick places a full 8.
        foreach (var enemy in Alive.Take(8)) enemy.ForceDie();
        Seconds(1);
        Assert.Equal(16, Alive.Count);

        // After the stop, deaths make room as before, but nobody may fill it.
        m_Mission.StopMission();
        foreach (var enemy in Alive) enemy.ForceDie();
        Seconds(2);
        Assert.Empty(Alive);
    }

    [Fact]
    public void WavesTakeOverFromOneAnotherButElitesComeOnTop()
    {
        // The big wave is given a start of 0 but runs from 5, as its text below shows. The checks
        // at 4.8 and 5.2 seconds stand on either side of that moment.
        Load(Zone(bossTime: 60, Wave(WaveType.Normal, 0), Wave(WaveType.Elite, 2, Group(Elite)), Wave(WaveType.Big, 0))).StartLevel(0);

        Seconds(4.8f);
        Assert.Equal(("Normal 0, Elite 2", 6.5f), (Running(), InGameManager.getInstance().CAMERA_WIDTH));
        RunData.m_EvolvedSkill = true;
        Seconds(0.4f);
        Assert.Equal(("Elite 2, Big 5", 9), (Running(), InGameManager.getInstance().CAMERA_WIDTH));

        Assert.Single(Alive, enemy => enemy.m_EnemyNameCode == Elite).ForceDie();
        // No time passes between the death and this check, so the elite wave must complete with
        // its last enemy at once.
        Assert.Equal("Big 5", Running());
    }

    /// <summary>
    /// The boss is due at 60, so resuming at 12 leaves 48 seconds. A time past the boss, such as
    /// 90, still leaves 5. At 45 the big wave stands alone, and the elite waves from before it are
    /// not brought back.
    /// </summary>
    [Theory]
    [InlineData(5, "Normal 0", 55)]
    [InlineData(12, "Normal 10", 48)]
    [InlineData(20, "Normal 10, Elite 20", 40)]
    [InlineData(30, "Normal 10, Elite 20, Elite 25", 30)]
    [InlineData(45, "Big 40", 15)]
    [InlineData(90, "Big 40", 5)]
    public void AResumedRoundHasTheWavesOfItsTime(int time, string running, float secondsToBoss)
    {
        Load(Zone(
            bossTime: 60, Wave(WaveType.Normal, 0), Wave(WaveType.Normal, 10), Wave(WaveType.Elite, 20, Group(Elite)),
            Wave(WaveType.Elite, 25, Group(Elite)), Wave(WaveType.Big, 40))).ContinueLevel(time, 0);
        Assert.Equal(running, Running());

        float start = Clock.Time;
        PlayUntil(() => Round.m_BossWave.m_Activated, 60);
        Assert.Equal(secondsToBoss, Clock.Time - start, 0.1f);
    }

    [Fact]
    public void TwoBossesOfOneBatchEndOneRoundOnly()
    {
        var first = Zone(bossTime: 1);
        first.m_BossWaveData = Wave(WaveType.Boss, 1, Group(Elite, places: 2));
        // The third zone lets a round that was wrongly ended twice show up as round 2.
        Load(first, Zone(bossTime: 60), Zone(bossTime: 60)).StartLevel(0);

        Seconds(2);
        Assert.NotEmpty(m_Mission.m_MapController.m_BossFence.m_ListFence);
        Assert.Equal([true, true], Alive.Select(boss => boss.IS_BOSS_WAVE));
        // Both bosses die with no time between them, the case in which one round could be ended
        // twice.
        foreach (var boss in Alive) boss.ForceDie();
        Seconds(2);

        Assert.Equal((1, 1, 1), (m_Mission.currentRound, RunData.m_CurRound, RunData.m_TimeBossFought.Count));
        Assert.Empty(m_Mission.m_MapController.m_BossFence.m_ListFence);
    }

    [Fact]
    public void NoBossThatIsMissingOrVanishesHoldsUpTheLevel()
    {
        // The four bosses are one of an unknown kind, one without any subwave, one marked to be
        // skipped, and an ordinary one that is taken away below.
        EnemyZoneModel unknown = Zone(1), empty = Zone(1), skipped = Zone(1), vanishing = Zone(1);
        unknown.m_BossWaveData = Wave(WaveType.Boss, 1, Group(Nobody));
        empty.m_BossWaveData.m_ListSubwaveData.Clear();
        skipped.IS_SKIP_BOSS_WAVE = true;
        Load(unknown, empty, skipped, vanishing).StartLevel(0);

        Seconds(5);
        Assert.Equal(3, m_Mission.currentRound);
        // Despawning removes the boss without a death, so the round has to end without one. Round
        // 4 is one past the last of the four zones.
        TrashMan.despawn(Assert.Single(Alive).Object);
        Seconds(1.5f);
        Assert.Equal(4, m_Mission.currentRound);
    }

    [Fact]
    public void ABossWaitsWhileNobodyMayComeAndAChallengeDoublesHim()
    {
        RunData.GoOnAs(GameMode.Challenge);
        (RunData.m_DualBosses, InGameManager.getInstance().CAN_SPAWN_ENEMY) = (true, false);
        // The boss is due after 1 second but may not come. The round must neither place him nor
        // end for want of him.
        Load(Zone(bossTime: 1)).StartLevel(0);
        Seconds(3);
        Assert.Equal((0, 0), (m_Mission.currentRound, Alive.Count));

        InGameManager.getInstance().CAN_SPAWN_ENEMY = true;
        Frames(2);
        // The group holds a single enemy, so the second one comes from m_DualBosses.
        Assert.Equal(2, Alive.Count);
        Alive[0].ForceDie();
        Assert.Equal(0, m_Mission.currentRound);
        Alive[0].ForceDie();
        Assert.Equal(1, m_Mission.currentRound);
    }

    [Fact]
    public void ARaidWaveStandsInARowAndEndsWithItsLastBoss()
    {
        int finished = 0;
        // Load without zones gives just a map and an object to carry the raid controller.
        var raid = Load().Object.Add<BossRaidWaveController>();
        raid.m_MapController = m_Mission.m_MapController;
        raid.m_NumberOfBosses = 3;
        raid.m_OnWaveFinish = () => finished++;
        // With a fence radius of 6, three bosses are expected 3 apart, at -3, 0 and 3.
        m_Mission.m_MapController.m_BossFence.m_CircularRadius = 6;
        raid.SetBoss(Group(Elite));
        raid.ScheduleWave(1);

        PlayUntil(() => Alive.Count > 0, 6);
        var bosses = Alive;
        Assert.Equal([-3, 0, 3], bosses.Select(boss => MathF.Round(boss.Position.X)).Order());
        foreach (var boss in bosses)
        {
            Assert.Equal(0, finished);
            boss.ForceDie();
        }
        // The extra seconds would reveal a second call of m_OnWaveFinish.
        Seconds(3);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void NobodyIsPlacedInAWall()
    {
        // The draws are random, hence the 500 rounds. The hero stands in a corner of the area, so
        // many spots at distance 7 from him lie outside it.
        var inside = new Area(new(-5, -7), new(5, 7));
        for (int draw = 0; draw < 500; draw++)
        {
            Assert.True(inside.Contains(Placement.RandomPositionSquare(inside, inside.Max, 7, hero: inside.Max).At));
            // The lane is centred on (4, 100), so 7 above or below gives a Y of 107 or 93, while X
            // must stay between the walls at -5 and 5.
            var inLane = Placement.RandomPositionVertical(inside, new(4, 100), 7, outsideWalls: false).At;
            Assert.True(MathF.Abs(inLane.X) < 5 && inLane.Y is 93 or 107);
        }
    }

    /// <summary>
    /// Fences and loot boxes are EnemyControllers too and would otherwise be counted among the
    /// enemies.
    /// </summary>
    static bool IsOfWave(EnemyController enemy) => enemy.Object.Active && enemy is not (E_Fence or E_LootBox);

    string Running() => string.Join(
        ", ", Round.Waves.Where(wave => wave is { m_Activated: true, m_Completed: false }).Select(wave => $"{wave.Type} {wave.StartTime}"));

    MissionStoryModeController Load(params EnemyZoneModel[] zones)
    {
        var room = new RoomModel { m_WorldID = 1, m_MapType = MapPartType.Downtown, m_ListZoneData = [.. zones] };
        m_Mission = MissionStoryModeController.Create(new("Test", room.ConvertToJSON(justMainData: false)), parent: null);
        // The zones are read back from the JSON here, so this has to succeed before the room is
        // set up.
        Assert.True(m_Mission.ExtractMapData());
        m_Mission.InitRoom();
        return m_Mission;
    }

    /// <summary>
    /// Waves are sorted into lists by their type. The boss wave is made here from bossTime, so a
    /// Boss wave passed in would be dropped; a test that wants another one sets m_BossWaveData
    /// afterwards.
    /// </summary>
    static EnemyZoneModel Zone(float bossTime, params EnemyWaveModel[] waves) => new()
    {
        m_ListWaveData = [.. waves.Where(wave => wave.m_WaveType == WaveType.Normal)],
        m_ListBigWaveData = [.. waves.Where(wave => wave.m_WaveType == WaveType.Big)],
        m_ListEliteData = [.. waves.Where(wave => wave.m_WaveType == WaveType.Elite)],
        m_BossWaveData = Wave(WaveType.Boss, bossTime, Group(Elite)),
    };

    /// <summary>
    /// A tick comes once a second, and without a group it places a single orc.
    /// </summary>
    static EnemyWaveModel Wave(WaveType type, float start, EnemyGroupModel? group = null, int limit = 1, int perTick = 1) => new()
    {
        m_WaveType = type,
        m_StartTime = start,
        m_ListSubwaveData =
            [new() { m_LimitEnemies = limit, m_GroupsPerSpawn = perTick, m_DeltaTime = 1, m_ListGroupData = [group ?? Group(Orc)] }],
    };

    /// <summary>
    /// The enemies in a group number batches times places, and all the places have the offset 0.
    /// </summary>
    static EnemyGroupModel Group(EnemyNameCode kind, int batches = 1, int places = 1) => Assert.IsType<EnemyGroupModel>(
        LevelRecord.Parse<EnemyGroupModel>(Json.Write(
            new { EnemyClass = kind, NumberEnemy = batches, FormationPosX = new int[places], FormationPosY = new int[places] })));
}
