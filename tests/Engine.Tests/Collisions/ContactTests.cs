/*
 * Checks which contacts the physics tells, to whom and in what order. Each test places colliders,
 * hangs an Ear on the objects of interest, runs steps and compares the text that Take returns.
 * Take empties the ear, so an assertion covers only what was heard since the one before.
 */
namespace Gildrun.Tests.Collisions;

public sealed class ContactTests : PhysicsTest
{
    [Fact]
    public void AZoneSwitchedOffAndOnEntersEverybodyAnewButNotWhilePaused()
    {
        Ball("a", new(-1, 0), 0.3f, Layer.Enemy).Sleep();
        Ball("b", new(1, 0), 0.3f, Layer.Enemy).IsStatic = true;
        var zone = Circle("zone", default, 2, Layer.Bullet, trigger: true);
        var ear = zone.Object.Add<Ear>();
        Steps(3);
        // The first step tells the enters and the next two tell stays: 2 neighbours * 2 steps = 4.
        Assert.Equal(("enter a, enter b", 4), (ear.Take(), ear.Stays));

        Clock.Scale = 0;
        zone.Enabled = false;
        zone.Enabled = true;
        Steps(3);
        Assert.Equal("", ear.Take());

        Clock.Scale = 1;
        Steps();
        Assert.Equal("exit a, exit b, enter a, enter b", ear.Take());
    }

    [Fact]
    public void ABulletPooledByItsFirstHitHasNoSecond()
    {
        Ball("a", new(-0.2f, 0), 0.3f, Layer.Enemy);
        Ball("b", new(0.2f, 0), 0.3f, Layer.Enemy);
        var bullet = Ball("bullet", default, 0.1f, Layer.Bullet, trigger: true).Object;
        var ear = bullet.Add<Ear>();
        // Both balls overlap the bullet in one step. The callback retires, moves and shows the
        // bullet in the middle of that step, so the contact with b must not reach the reused
        // object.
        ear.Entered = _ =>
        {
            bullet.Retire();
            bullet.Position = new(50, 0);
            bullet.Show();
        };
        Steps(3);
        Assert.Equal("enter a", ear.Take());
        Assert.False(bullet.IsDestroyed);
    }

    [Theory]
    [InlineData("hidden", "")]
    [InlineData("pooled", "")]
    [InlineData("destroyed", "")]
    [InlineData("unsimulated", "exit zone")]
    [InlineData("moved", "exit zone")]
    [InlineData("ignored", "exit zone")]
    [InlineData("layers", "exit zone")]
    public void WhoeverIsLeftHearsTheExit(string way, string heardByEnemy)
    {
        var enemy = Ball("enemy", default, 0.3f, Layer.Enemy);
        var zone = Circle("zone", default, 1, Layer.Bullet, trigger: true);
        var (zoneEar, enemyEar) = (zone.Object.Add<Ear>(), enemy.Object.Add<Ear>());
        Steps();
        Assert.Equal(("enter enemy", "enter zone"), (zoneEar.Take(), enemyEar.Take()));

        // The first three ways take the enemy's object out of play, so only the zone is left to
        // hear. In the others both sides hear the exit.
        switch (way)
        {
            case "hidden": enemy.Object.Hide(); break;
            case "pooled": enemy.Object.Retire(); break;
            case "destroyed": enemy.Object.Destroy(); break;
            case "unsimulated": enemy.Simulated = false; break;
            case "moved": enemy.Position = new(64, 0); break;
            case "ignored": zone.Ignore(enemy.Colliders[0]); break;
            case "layers": Physics.SetTouching(Layer.Enemy, Layer.Bullet, false); break;
        }
        Steps(2);
        Assert.Equal(("exit enemy", heardByEnemy), (zoneEar.Take(), enemyEar.Take()));
    }

    [Fact]
    public void AColliderOnAMirroredChildTellsItsOwnObjectAndTheCarrier()
    {
        var hero = Ball("hero", default, 0.3f);
        var sword = Circle("sword", new(1, 0), 0.8f, trigger: true);
        sword.Object.SetParent(hero.Object);
        var (heroEar, swordEar) = (hero.Object.Add<Ear>(), sword.Object.Add<Ear>());
        Circle("post", new(-3.4f, 0), 0.1f);
        Steps();
        Assert.Equal("", heroEar.Take());

        // Mirrored and doubled, the sword's centre moves from x = 1 to -2 and its radius grows to
        // 1.6, so it reaches -3.6 and covers the post at -3.4.
        hero.Object.LocalScale = new(-2, 2);
        Steps();
        Assert.Equal(("enter post", "enter post"), (heroEar.Take(), swordEar.Take()));
    }

    [Fact]
    public void AFastBulletMeetsWhatItPassesNearestFirst()
    {
        Ball("far", new(3, 0), 0.2f, Layer.Enemy);
        Wall(new(2, 0), new(0, 5));
        Ball("near", new(1, 0.25f), 0.2f, Layer.Enemy);
        Ball("beside", new(1.5f, 0.35f), 0.2f, Layer.Enemy);
        var bullet = Ball("bullet", default, 0.1f, Layer.Bullet, trigger: true);
        var ear = bullet.Object.Add<Ear>();
        // One step of 0.02 s carries the bullet 5 units. It meets balls whose centres are up to
        // 0.1 + 0.2 = 0.3 off its line: near at 0.25 counts, beside at 0.35 does not.
        bullet.Velocity = new(250, 0);
        Steps();
        Assert.Equal("enter near, enter wall, enter far", ear.Take());
        Near(new(5, 0), bullet.Position);
    }

    [Fact]
    public void WalkingAlongAWallIsOneContact()
    {
        Wall(new(0, -1), new(100, 1));
        var hero = Ball("hero", default, 0.3f, Layer.Hero);
        var ear = hero.Object.Add<Ear>();
        for (int step = 0; step < 50; step++)
        {
            hero.Velocity = new(2, -2);
            Steps();
        }
        // 50 steps * 0.02 s * 2 = 2 along the wall. Its top lies at -0.5, so a hero of radius 0.3
        // rests at -0.2.
        Near(new(2, -0.2f), hero.Position);
        Near(Vector2.UnitY, ear.Normal);

        hero.Velocity = new(0, 2);
        Steps(2);
        Assert.Equal("hit wall, leave wall", ear.Take());
    }
}
