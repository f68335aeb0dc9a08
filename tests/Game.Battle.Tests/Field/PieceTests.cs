/*
 * Sets pieces of the field, such as beams, a chasm, a crate, blocks and ice, near the hero or an
 * orc and checks who is hurt or moved after a measured time. xUnit builds the class anew for each
 * case, so the constructor gives each one a disarmed hero with 1000 health and no immortality, and
 * a loss of health can then be put down to the piece. Make loads a template by name, fails if
 * there is none, and places a copy.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class PieceTests : BattleTest
{
    public PieceTests()
    {
        Disarm();
        Hero.m_HeroData.m_HP = Hero.m_HeroDataCurrent.m_HP = 1000;
        Hero.DoEndImmortal();
    }

    [Fact]
    public void ABeamBurnsOnlyInTheSecondHalfOfItsOnPhase()
    {
        Make("BeamTrap", new Vector2(0, -1));
        Seconds(0.9f);
        Assert.Equal(1000, Health);
        Seconds(1.2f);
        float left = Health;
        Assert.True(left < 1000);
        // The loss had to fall between 0.9 and 2.1 seconds. Equal health at 4.8 shows that the
        // burning stopped and has not begun again.
        Seconds(2.7f);
        Assert.Equal(left, Health);
    }

    [Fact]
    public void AChasmSwallowsEnemiesAndReturnsTheHeroAtItsEdge()
    {
        var hole = Make("Chasm", new Vector2(0, 4)).Position;
        var orc = Place(EnemyNameCode.act1_orc1, hole);
        PlayUntil(() => !orc.IS_ALIVE, mostSeconds: 1);

        Hero.Position = hole;
        Seconds(5);
        // One fall costs 200 to 250 of 1000. A second fall within the five seconds would leave
        // less than 750, so he must be returned clear of the hole.
        Assert.InRange(Health, 750, 800);
        Assert.InRange(Vector2.Distance(Hero.Position, hole), 0.8f, 2);
    }

    [Fact]
    public void ACrateBreaksOnceAndLeavesItsPickup()
    {
        var crate = Make("ItemBox", new Vector2(2, 0)).Get<ItemBoxController>();
        Assert.NotNull(crate);
        // Three blows of 120 use up the crate's 300 health (180, 60, then broken), so the fourth
        // is refused.
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => crate.DoHitted(120)));

        // Health is lowered so that the pickup has something to restore.
        Hero.m_HeroDataCurrent.m_HP = 100;
        Hero.Position = Assert.Single(SceneObject.FindAll<ItemBaseController>()).Position;
        Seconds(2);
        Assert.Empty(SceneObject.FindAll<ItemBaseController>());
        Assert.True(Health > 100);
    }

    [Fact]
    public void ABeamBurnsOnlyTheFirstEnemyInItsWay()
    {
        var (near, far) = (Place(EnemyNameCode.act1_orc1, new(2, 3), 5000), Place(EnemyNameCode.act1_orc1, new(4, 3), 5000));
        // Both orcs are held still so that they stay in line, the near one in front.
        near.m_MoveSpeed = far.m_MoveSpeed = 0;
        // The beam starts at the height of the near orc's middle and to the left of both.
        Make("Beam", near.Middle with { X = 1 }).Get<BeamController>()?.StartShoot();
        Seconds(0.5f);
        Assert.True(near.m_HP < 4950);
        Assert.Equal(5000, far.m_HP);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(4, false)]
    public void ABlockCrushesOnlyWhileItMoves(float speed, bool survives)
    {
        var orc = Place(EnemyNameCode.act1_orc1, new(0, 3.8f));
        Make("DestructBlock", new Vector2(0, 3)).Get<Body>()?.Velocity = new Vector2(0, speed);
        Seconds(1.5f);
        Assert.Equal(survives, orc.IS_ALIVE);
    }

    [Fact]
    public void IceBreaksUnderTheHeroAndGroundSinksAndRises()
    {
        var ice = Make("IcePlatform", Hero.Position);
        var ground = new SceneObject("Ground").Add<MovableGround>();
        ground.m_TimeStable = 1;
        ground.m_TimeHide = 1;
        ground.AutoMove = true;
        // By now the ground has sunk to -10; eleven seconds later it is back at 0 and at rest.
        Seconds(11.5f);
        Assert.Equal((false, -10f), (ice.Active, ground.Position.Y));
        Seconds(11);
        Assert.Equal((false, 0f), (ground.m_IsMoving, ground.Position.Y));
    }

    [Theory]
    [InlineData(Layer.Ground, -2, -1.5f)]
    [InlineData(Layer.Platform, -2, -1.5f)]
    [InlineData(Layer.Ground, 1, 0)]
    [InlineData(Layer.Ground, -4, 0)]
    public void APieceIsLetDownOntoANearFloorAndNeverLifted(Layer layer, float floor, float stands)
    {
        // A floor one unit high has its top half a unit above its centre, so a floor at -2 takes
        // the piece down to -1.5. A floor at 1 would mean lifting it and one at -4 is too far
        // below, so in both cases it stays at 0.
        new SceneObject("Floor") { Layer = layer, Position = new Vector2(30, floor) }.Add<BoxCollider>().Size = Vector2.One;
        var ice = Make("IcePlatform", new Vector2(30, 0));
        ice.Get<IcePlatform>()?.SetPositionToFloor();
        Assert.Equal(stands, ice.Position.Y, 0.01f);
    }

    static SceneObject Make(string name, Vector2 place) => Assert.IsType<Template>(Template.Load(name)).Instantiate(place);
}
