/*
 * Lets real bosses appear on the story's field and checks how their waves are laid out and how
 * they end. The constructor disarms and protects the hero, so bosses fall only when a test fells
 * them.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The boss waves of the raid, the tower and the defence, with real bosses on the story's field.</summary>
public sealed class OtherWaveTests : BattleTest
{
    public OtherWaveTests()
    {
        Disarm();
        Hero.CAN_NOT_DIE = true;
        RunData.isMaxLevel = true;
    }

    static MissionStoryModeController Mission => Scene.m_MissionController;

    [Fact]
    public void ARaidWaveStandsInARowAndEndsOnceWithItsLastBoss()
    {
        int finished = 0;
        var wave = Scene.Object.Add<BossRaidWaveController>();
        wave.m_MapController = Mission.m_MapController;
        wave.m_NumberOfBosses = 3;
        wave.m_OnWaveFinish = () => finished++;
        // The boss is borrowed from the first round of the story's mission.
        wave.SetBoss(Mission.m_ListRoundEnemy[0].m_ZoneData.m_BossWaveData.m_ListSubwaveData[0].m_ListGroupData[0].m_BossClass);
        wave.ScheduleWave(waveNum: 2);
        PlayUntil(() => Scene.m_Bosses.Count == 3);
        var bosses = Scene.m_Bosses.ToList();
        // Equal gaps between neighbours make the row.
        Assert.Equal(bosses[1].Position.X - bosses[0].Position.X, bosses[2].Position.X - bosses[1].Position.X, 0.01f);
        Seconds(4);

        foreach (var boss in bosses)
        {
            // Checked before each blow, so the wave may not end after one or two of its three
            // bosses.
            Assert.Equal(0, finished);
            boss.DoDie(1e9f, DamType.Bullet, true);
        }
        Seconds(3);
        Assert.Equal((1, false), (finished, Scene.m_IsFightingBoss));
    }

    [Fact]
    public void InTheTowerABossBringsACompanionAndAHeroWhoIsFarAwayIsFencedIn()
    {
        RunData.GoOnAs(GameMode.Endless);
        Hero.Position = new(40, 40);
        Mission.m_ListRoundEnemy[1].ActiveRound(onlySpawnBoss: true);
        PlayUntil(() => Scene.m_Bosses.Count == 2);
        // He stood about 56 units out and is brought to within 1 to 4 of the middle.
        Assert.InRange(Hero.Position.Length(), 1, 4);
    }

    [Fact]
    public void ADefenceIsWonByTheClockWithoutABoss()
    {
        RunData.m_GameplayType = PlayType.Defense;
        // Enters the last round 15 seconds before the clock runs out, well inside the 40 allowed
        // below.
        Mission.ContinueLevel((int)Scene.GetTotalMapTime() - 15, Mission.RoundCount - 1);
        PlayChoosingPerks(() => UIMissionComplete.IsOpen, mostSeconds: 40);
        Assert.Equal(0, RunData.m_KilledBossTotal);
        Assert.True(UserData.IsWorldComplete(1));
    }
}
