using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.DevTools;
using Xunit.Abstractions;

namespace Gildrun.Tests;

/// <summary>The story scene under its full load. Times depend on the machine, and are only reported.</summary>
public sealed class CrowdedBattleTests(ITestOutputHelper output) : BattleTest
{
    const int Crowd = 300, WarmUpFrames = 1200, MeasuredFrames = 1800;
    const int MostGarbage = 4096;

    static readonly PerkType[] s_Perks = [PerkType.Crossbow, PerkType.Axe, PerkType.Boomerang, PerkType.MagicBall, PerkType.Mjolnir];

    [Fact]
    public void ThreeHundredEnemiesWithTheirBulletsAndDropsMakeLittleGarbage()
    {
        var groups = Groups();
        Arm();
        var times = new Timings(MeasuredFrames);
        long garbage = 0;
        int bullets = 0, kills = 0;
        for (int frame = -WarmUpFrames; frame < MeasuredFrames; frame++)
        {
            if (frame == 0) kills = -Scene.m_KilledEnemies;
            long before = GC.GetAllocatedBytesForCurrentThread();
            Refill(groups);
            Controls.Stick = Maths.Direction(frame * 0.5f);
            Frames(1);
            if (frame < 0) continue;
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
            bullets = Math.Max(bullets, Scene.m_ListEnemyBullet.Count);
            times.Add(Stage.UpdateMilliseconds);
        }
        kills += Scene.m_KilledEnemies;

        output.WriteLine($"update ms: median {times.Median}, p99 {times.P99}, most {times.Most}; {garbage / MeasuredFrames} bytes a frame");
        output.WriteLine($"{kills} kills, up to {bullets} bullets, {Scene.m_ListItemDrops.Count} drops");
        Assert.False(InGameManager.IS_PAUSE || Scene.IS_ENDED_GAME);
        Assert.True(kills > 100 && bullets > 20 && Scene.m_ListItemDrops.Count > 100, "The load was not carried");
        Assert.InRange(garbage / MeasuredFrames, 0, MostGarbage);
    }

    /// <summary>Every kind of mob that the first three worlds have.</summary>
    static List<EnemyGroup> Groups()
    {
        var tally = Scene.Object.Add<EnemyTally>();
        tally.Begin();
        return
        [
            .. Enum.GetValues<EnemyNameCode>().Where(kind => $"{kind}" is ['a', 'c', 't', >= '1' and <= '3', '_', ..])
                .Where(kind => GameDataManager.GetEnemyData(kind) is { m_EnemyRank: EnemyRank.Mob })
                .Select(kind => new EnemyGroup(new() { m_EnemyClass = kind, m_NumberEnemy = 1, m_FormationPos = [default] }, tally)),
        ];
    }

    static void Arm()
    {
        RunData.isMaxLevel = true;
        foreach (var perk in RunData.m_ListAllPerks.Where(perk => s_Perks.Contains(perk.m_PerkName)))
        {
            for (int level = 0; level < perk.LevelCount; level++) RunData.AddPerk(perk);
        }
    }

    // The hero is healed rather than made immortal: nobody attacks an immortal one.
    static void Refill(List<EnemyGroup> groups)
    {
        Hero.m_HeroDataCurrent.m_HP = Hero.m_HeroData.m_HP = 1e6f;
        for (int missing = Crowd - Scene.m_ListEnemies.Count; missing > 0; missing--)
        {
            var group = Dice.Pick(groups);
            group.Place(Placement.OnRing(Hero.Position, 7, Dice.Range(0f, 360f)), RunData.GetEnemyStatCache(group.m_EnemyData, minutes: 3));
        }
    }
}
