/*
 * Checks the flight of thrown weapons that hit, turn, split or bounce. Each test gives a skill,
 * finds the projectile in flight, and compares its direction, speed or hits as time goes on.
 * Dummies are placed right in the path, often several on one spot, so that the number of hits is
 * set by the projectile and not by the aim. The boulder stays one and the same object for a whole
 * test, which is why Rock can look it up anew each time and insist on a single one.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The ways of bricks, discs and boulders.</summary>
public sealed class ThrownPerkTests : SkillTest
{
    static MassiveRock Rock => Assert.Single(InFlight<MassiveRock>());
    static Area View => Some(Camera.Main).View;

    [Fact]
    public void ABrickLeansToItsTargetAndHitsItOnceRisingAndOnceFalling()
    {
        var dummy = Dummy(0.1f, 1);
        Give(PerkType.Brick);
        var brick = Assert.Single(InFlight<Brick>());
        var body = Some(brick.Get<Body>());
        Assert.InRange(body.Velocity.X / body.Velocity.Y, 0, 0.3f);

        // With the sideways speed taken away, the brick rises and falls on one line through the
        // dummy, which is only 0.1 off, and passes it twice.
        body.Velocity = body.Velocity with { X = 0 };
        PlayUntil(() => body.Velocity.Y < 0);
        Assert.Equal(1, HitsOn(dummy));
        PlayUntil(() => !brick.IsLive);
        Assert.Equal(2, HitsOn(dummy));
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 5)]
    public void ABrickBreaksAfterThreeHitsAndWithItsStoneAfterFive(bool stone, int hits)
    {
        string perk = Some(DBService.getInstance().GetList<DBAlchemyStone>().First(row => row.name_code == "BrickStone").perks?.legendary_perk);
        if (stone) Gear.ApplyEquipmentPerk(EquipmentPerkModel.GetPerkModel(perk));
        // Eight victims on one spot are more than either limit, so the brick breaks before it runs
        // out of them.
        for (int index = 0; index < 8; index++) Dummy(0, 0.6f);
        Give(PerkType.Brick);
        Seconds(2);
        Assert.Equal(hits, Hits.Count);
    }

    [Fact]
    public void AChakramComesStraightBackFromAnEnemyAndPushesNobody()
    {
        var ahead = Dummy(2, -0.45f);
        var behind = Dummy(-3, -0.45f);
        var stood = ahead.Position;
        Give(PerkType.Chakram);
        var disc = Assert.Single(InFlight<Chakram>());
        PlayUntil(() => Hits.Count == 3, 3);
        // The disc turns at the first dummy, passes the hero to the one on the other side, and
        // turns there again.
        Assert.Equal([ahead, behind, ahead], Hits.Select(hit => hit.Victim));
        Assert.Equal((stood, disc), (ahead.Position, Assert.Single(InFlight<Chakram>())));
    }

    [Fact]
    public void AShadowEdgeSplitsIntoThreeTwiceAndIsHarmlessAfterEachSplit()
    {
        Dummy(1.5f);
        GiveTuned(PerkType.ShadowEdge, perk => perk.m_ActivePerkStats[0].projectileCount = 1);
        PlayUntil(() => Hits.Count > 0);
        Assert.Equal([-150, -30, 90], InFlight<Chakram>().Select(disc => MathF.Round(disc.m_MoveDirection.Angle())).Order());

        Seconds(0.4f);
        // The three new discs start on top of the dummy that caused the split, and still do not
        // hit it.
        Assert.Single(Hits);
        for (int round = 0; round < 2; round++)
        {
            Seconds(0.2f);
            // A dummy is put on every disc; the 0.45 is set against the chest height that Dummy
            // adds. One disc became three, the first round makes nine, and the second leaves nine,
            // since discs split only twice.
            foreach (var disc in InFlight<Chakram>()) Dummy(disc.Position.X, disc.Position.Y - 0.45f);
            Seconds(0.4f);
            Assert.Equal(9, InFlight<Chakram>().Count);
        }
    }

    [Theory]
    [InlineData(2, -1, -45)]
    [InlineData(-3, 1, 135)]
    [InlineData(-30, -30, 45)]
    public void TheBoulderSetsOutOnTheDiagonalOfItsTarget(float x, float y, float angle)
    {
        Dummy(x, y);
        Give(PerkType.MassiveRock);
        // The signs of the offset choose the diagonal: (2, -1) gives -45. The target at (-30, -30)
        // is too far off to be followed, so the boulder takes 45 and not -135.
        Assert.Equal(angle, Rock.m_MoveDirection.Angle(), tolerance: 0.01);
    }

    [Fact]
    public void TheBoulderStaysInViewAndInTheFenceAndFindsBack()
    {
        Give(PerkType.MassiveRock);
        Watch(() => View.Contains(Rock.Position));

        Hero.Position = new Vector2(30, 4);
        PlayUntil(() => View.Contains(Hero.Position));
        PlayUntil(() => View.Contains(Rock.Position), 15);
        // The camera may still be on its way to the hero when the boulder first comes into view,
        // so both get time to settle.
        Seconds(2);
        Watch(() => View.Contains(Rock.Position));

        var fence = Some(Footing.Map).m_BossFence;
        fence.m_CircularRadius = 3;
        fence.Position = Hero.Position;
        fence.ShowFence();
        // The boulder may be outside the new, small circle and needs time to find its way in.
        Seconds(3);
        Watch(() => fence.Encloses(Rock.Position));

        static void Watch(Func<bool> isInside)
        {
            HashSet<float> ways = [];
            for (int look = 0; look < 150; look++)
            {
                Seconds(0.1f);
                Assert.True(isInside());
                ways.Add(MathF.Round(Rock.m_MoveDirection.Angle()));
            }
            // Over 15 seconds only the four diagonals may occur, and more than one of them, which
            // shows that the boulder did bounce.
            Assert.Subset(new HashSet<float> { -135, -45, 45, 135 }, ways);
            Assert.True(ways.Count > 1);
        }
    }

    [Fact]
    public void ALevelChangesTheOneBoulderAndItsSpeedFromTheNextBounce()
    {
        var skill = Give(PerkType.MassiveRock);
        var rock = Rock;
        var before = skill.m_CurrentSkillStat;
        skill.LevelUp();
        var now = skill.m_CurrentSkillStat;
        Seconds(0.2f);
        // Damage and size change on the boulder already rolling, while the speed is still that of
        // the old level. Only a change of direction brings in the new one.
        Assert.Equal((rock, now.dmgRatio, now.size, before.speed), (Rock, rock.m_DmgRatio, rock.Object.LocalScale.X, rock.m_Speed));

        var way = rock.m_MoveDirection;
        PlayUntil(() => rock.m_MoveDirection != way);
        Assert.Equal(now.speed, rock.m_Speed);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.2f, 2)]
    public void TheBouldersStoneMakesMobsBleed(float share, int kindsOfDamage)
    {
        Gear.m_Stat_MassiveRock_Bleed = share;
        var dummy = Dummy(1, 1);
        Give(PerkType.MassiveRock);
        Seconds(1.5f);
        // The bleeding takes the square of the share: 0.2 * 0.2 is 4 percent of the dummy's full
        // health. The direct hit comes first in the list, as it does in Hits.
        float[] all = [SkillDamage(PerkType.MassiveRock, 1), share * share * dummy.m_HP_Original];
        Assert.Equal(all.Take(kindsOfDamage).Select(value => MathF.Round(value)), Hits.Select(hit => MathF.Round(hit.Damage)).Distinct());
    }

    [Theory]
    [InlineData(PerkType.ThornBall, 4, new[] { 90, 0, -90, 180, 90 })]
    [InlineData(PerkType.SweepOfMagic, 4, new[] { 90, 180, -90, 0, 90 })]
    [InlineData(PerkType.ThornBall, 0, new int[0])]
    public void AnEvolvedBoulderShootsRoundAndRoundWithAShareOfItsDamage(PerkType type, int count, int[] angles)
    {
        GiveTuned(type, perk => perk.m_ActivePerkStats[0].projectileCount = count);
        // Time for five shots, the first at once and the others one interval apart, with 0.8 of an
        // interval to spare.
        Seconds(((ThornBall)Rock).m_FireRate * 4.8f);
        var bullets = InFlight<SkillProjectile>().Where(shot => shot is not MassiveRock).OrderBy(shot => shot.m_StartTime).ToList();
        Assert.Equal(angles.Length, bullets.Count);
        foreach (var (bullet, angle) in bullets.Zip(angles))
        {
            // Directions are compared as vectors, so that 180 and -180 count as the same. Four
            // shots make a full turn, clockwise for one perk and the other way for the other, and
            // the fifth points up again.
            Assert.True(Vector2.Distance(Maths.Direction(angle), bullet.m_MoveDirection) < 0.01f);
            // A count of 0 never gets to this division, because there are then no bullets to go
            // through.
            Assert.Equal((Rock.m_DmgRatio / count, 2 * Rock.m_Speed), (bullet.m_DmgRatio, bullet.m_Speed));
        }
    }
}
