/*
 * Plays the fight against two bosses at once, to check that they come back together after a
 * restart, that only the second death wins the run, and that each owns its beams. The constructor
 * saves a run that stands in its last round and lets ComeBack start the game from it, so a test
 * begins with both bosses in place.
 */
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The last fight of the underwater world, against twin starfish.</summary>
public class BossPairTests : BossTest
{
    const int World = 25, LastRound = 2, LastSecond = 450;

    public BossPairTests()
    {
        (RunData.m_CurWorld, RunData.m_CurRound) = (World, LastRound);
        RunData.SaveMission(isClearData: false, timePlayed: LastSecond);
        ComeBack();
    }

    /// <summary>
    /// Read from the scene at each use. After ComeBack these are other bosses, so references taken
    /// before it must not be used further.
    /// </summary>
    static List<BossController> Twins => [.. Scene.m_Bosses.Cast<BossController>()];

    [Fact]
    public void ARunClosedWithOneOfTwoBossesDeadMeetsBothAnewAndIsWonWithTheSecond()
    {
        float whole = Scene.m_TotalMaxBossHP;
        Twins[0].ForceDie();
        // Waiting for the pause to end as well keeps the run from being closed in the middle of a
        // perk choice.
        PlayChoosingPerks(() => !Twins[0].IsLive && !InGameManager.IS_PAUSE);

        Platform.Close();
        ComeBack();

        Assert.Equal([BossNameCode.act22_starfish1, BossNameCode.act22_starfish1], Twins.Select(boss => boss.m_BossNameCode));
        Assert.Equal((whole, whole), (Scene.m_TotalMaxBossHP, Scene.m_TotalCurrentBossHP));
        var (first, second) = (Twins[0], Twins[1]);
        first.ForceDie();
        PlayChoosingPerks(() => !first.IsLive);
        Assert.False(Scene.IS_ENDED_GAME);
        second.ForceDie();
        PlayChoosingPerks(() => UIMissionComplete.IsOpen, 30);
        Assert.Equal(1, State.GetGamePlayCount(GameMode.StoryMode, World).m_WinCount);
    }

    [Fact]
    public void TheFirstDeathTakesOnlyItsOwnBeamsWithIt()
    {
        var (first, second) = (Twins[0], Twins[1]);
        Start<StarfishCircularShoot>(first);
        Start<StarfishCircularShoot>(second);
        // Ten beams are five from each boss, so exactly the second one's five must remain.
        PlayChoosingPerks(() => Bullets.Count == 10);

        first.ForceDie();
        Seconds(1);

        Assert.Equal(Enumerable.Repeat(second, 5), Bullets.Select(beam => beam.m_Owner));
    }

    void ComeBack()
    {
        KillAndStart();
        Begin();
        // The hero must outlive long waits beside two bosses, or the run would end before they do.
        Hero.CAN_NOT_DIE = true;
        Disarm();
        PlayChoosingPerks(() => Scene.m_Bosses.Count == 2 && Twins.TrueForAll(boss => boss.IS_APPEAR_FINISH), 30);
    }
}
