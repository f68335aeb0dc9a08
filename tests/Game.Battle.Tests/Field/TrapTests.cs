/*
 * Springs traps on the hero and checks the status, damage or pull they cause, and that they leave
 * the scene afterwards. Each case starts with a disarmed hero who has 1000 health and can be hurt.
 * Set writes the shared chance table in RunData and then asks the scene to spawn, so the table
 * must be filled before SpawnTraps draws from it. Suffers tells whether the hero now carries a
 * status.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class TrapTests : BattleTest
{
    public TrapTests()
    {
        Disarm();
        Hero.m_HeroData.m_HP = Hero.m_HeroDataCurrent.m_HP = 1000;
        Hero.DoEndImmortal();
    }

    [Theory]
    [InlineData(TrapType.HandcuffTrap, AlignmentStatus.LockWeapon)]
    [InlineData(TrapType.ThornvineTrap, AlignmentStatus.LockMovement)]
    [InlineData(TrapType.HypnoShroom, AlignmentStatus.ReverseMovement)]
    [InlineData(TrapType.ScarecrowTrap, AlignmentStatus.ScarecrowTrapPoison)]
    public void ATrapWaitsSpringsOnceAndGoesInEachOfItsLives(TrapType kind, AlignmentStatus status)
    {
        // The second round springs the same kind again, so nothing may be left over from the
        // first.
        for (int life = 0; life < 2; life++)
        {
            int ends = 0;
            // Kept in a variable because the hero moves there later. One unit away is far enough
            // for the trap to wait.
            var place = Hero.Position + Vector2.UnitX;
            Set(kind, place, _ => ends++);
            Seconds(1);
            Assert.False(Suffers(status));

            Hero.Position = place;
            Seconds(1);
            // The trap ends once and leaves the list while its status still works on the hero, so
            // the status must not depend on the trap.
            Assert.Equal((true, 1, 0), (Suffers(status), ends, Scene.m_ListTraps.Count));
            Seconds(6);
            Assert.False(Suffers(status));
            Assert.Empty(SceneObject.FindAll<ThornvineTrapEffect>());
        }
    }

    [Fact]
    public void AScarecrowThatTheSceneEndsDoesNotPoison()
    {
        Set(TrapType.ScarecrowTrap, Hero.Position);
        Seconds(0.2f);
        // Ended after 0.2 seconds, before the scarecrow has poisoned him, the trap must not do so
        // on its way out.
        Scene.ForceDisableAllTrap();
        Seconds(1);
        Assert.False(Suffers(AlignmentStatus.ScarecrowTrapPoison));
        Assert.Empty(Scene.m_ListTraps);
    }

    [Fact]
    public void SpikesStabAgainAndAgainButNotTheImmune()
    {
        int stabs = 0;
        Hero.m_OnHitted += _ => stabs++;
        Set(TrapType.SpikeTrap, Hero.Position);
        Seconds(2.2f);
        Assert.InRange(stabs, 3, 5);

        float left = Health;
        Hero.m_HeroDataCurrent.m_ImmuneGroundPoison = true;
        Seconds(2);
        Assert.Equal(left, Health);
    }

    [Fact]
    public void ABlackHoleDragsCanBeLeftAndClosesAfterTheFirstTouch()
    {
        Set(TrapType.BlackHoleTrap, new Vector2(0.9f, 0));
        Seconds(1);
        // The hero has been drawn to the centre of the hole, without the stick.
        Assert.Equal(0.9f, Hero.Position.X, 0.05f);

        Controls.Stick = -Vector2.UnitX;
        PlayUntil(() => Hero.Position.X < -0.8f, mostSeconds: 2.5f);
        Controls.Stick = Vector2.Zero;
        // Put back into the hole, he must not keep it open: it is still listed now and has to
        // vanish within four seconds.
        Hero.Position = new Vector2(0.9f, 0);
        Assert.Single(Scene.m_ListTraps);
        PlayUntil(() => Scene.m_ListTraps.Count == 0, mostSeconds: 4);
    }

    [Fact]
    public void RatesAreThresholdsAndADrawAboveThemLeavesTheSpotFree()
    {
        List<GachaRate<TrapType>> table =
            [new() { rate = 0.2f, rewards = [TrapType.SpikeTrap] }, new() { rate = 0.8f, rewards = [TrapType.HandcuffTrap] }];
        // The rates are read as rising thresholds: up to 0.2 gives spikes, up to 0.8 handcuffs,
        // and above that nothing. Of 1000 draws about 200, 600 and 200 are expected.
        var drawn = Enumerable.Range(0, 1000).CountBy(_ => Scene.GetTrapItem(table)?.Name ?? "").ToDictionary();
        Assert.InRange(drawn["SpikeTrap"], 150, 250);
        Assert.InRange(drawn[""], 150, 250);

        var map = Scene.m_MissionController.m_MapController;
        map.m_TrapSpawnDistanceMaxScale = 0;
        // With an empty table forty attempts place nothing. If they used up spots all the same,
        // the next forty would find too few.
        RunData.m_ListTrapTypeChance = [];
        for (int i = 0; i < 40; i++) map.SpawnTrapAtRandomLocation();
        RunData.m_ListTrapTypeChance = table;
        for (int i = 0; i < 40; i++) map.SpawnTrapAtRandomLocation();
        Assert.True(Scene.m_ListTraps.Count >= 3);

        Scene.ForceDisableAllTrap();
        // Ending the traps must also give their spots back.
        Assert.All(map.m_AllMapParts, part => Assert.True(part.IsUntouched));
    }

    static bool Suffers(AlignmentStatus status) => Hero.m_CharacterAlignmentManager.Find(status) is not null;

    static void Set(TrapType kind, Vector2 place, Action<TrapController>? onEnd = null)
    {
        // A single entry with rate 1 covers the whole range of the draw, so the wanted kind is
        // certain.
        RunData.m_ListTrapTypeChance = [new() { rate = 1, rewards = [kind] }];
        Assert.True(Scene.SpawnTraps(place, id: 0, groupID: 0, onEnd));
    }
}
