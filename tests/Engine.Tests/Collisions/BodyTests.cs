namespace Gildrun.Tests.Collisions;

public sealed class BodyTests : PhysicsTest
{
    [Fact]
    public void AForceActsForOneStepAnImpulseAtOnceAndGravityAlways()
    {
        var body = Ball("ball", default, 0.5f);
        body.Mass = 2;
        body.AddForce(new(100, 0));
        body.AddImpulse(new(0, 6));
        Near(new(0, 3), body.Velocity);
        Steps(2);
        Near(new(1, 3), body.Velocity);
        Near(new(0.04f, 0.12f), body.Position);

        body.GravityScale = 2;
        body.Spin = 90;
        Steps(50);
        Near(new(1, 3 - 2 * 9.81f), body.Velocity);
        Assert.Equal(90, body.Object.Rotation, 0.01f);
    }

    [Theory]
    [InlineData("static")]
    [InlineData("frozen")]
    [InlineData("asleep")]
    public void AHeldBodyNeitherFallsNorGivesWayUntilItIsLetGo(string way)
    {
        var held = Ball("held", default, 0.5f);
        held.GravityScale = 1;
        held.IsStatic = way == "static";
        held.FreezePosition = way == "frozen";
        if (way == "asleep") held.Sleep();
        var pusher = Ball("pusher", new(-2, 0), 0.5f);
        pusher.Velocity = new(5, 0);
        Steps(30);
        Near(default, held.Position);
        Near(new(-1, 0), pusher.Position);

        held.IsStatic = false;
        held.FreezePosition = false;
        held.Wake();
        Steps(30);
        Assert.True(held.Position.Y < -1);
    }

    [Fact]
    public void AGoalBehindAWallIsNotReached()
    {
        Wall(new(2, 0), new(0.1f, 5));
        var body = Ball("ball", default, 0.25f);
        body.MoveTo(new(1, 0));
        Steps(2);
        Near(new(1, 0), body.Position);
        body.MoveTo(new(9, 0));
        Steps(2);
        Near(new(1.7f, 0), body.Position);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(120)]
    public void ABouncingBallKeepsItsSpeedAndStaysBetweenThinWalls(float speed)
    {
        for (int side = 0; side < 4; side++) Wall(Maths.Direction(side * 90) * 3, new(0, 6)).Object.Rotation = side * 90;
        Wall(new(1, 1), new(1, 1)).Object.Rotation = 30;
        var ball = Ball("ball", new(-1, -1), 0.15f);
        ball.Colliders[0].Bounce = 1;
        ball.Velocity = Maths.Direction(37) * speed;
        for (int step = 0; step < 3000; step++)
        {
            Steps();
            Assert.True(Area.Around(default, new(6)).Contains(ball.Position), $"out at {ball.Position}");
        }
        Assert.Equal(speed, ball.Velocity.Length(), speed / 1000);
    }

    [Fact]
    public void TheHeavierOfTwoOnOneSpotMovesLess()
    {
        var (light, heavy) = (Ball("light", default, 0.5f), Ball("heavy", default, 0.5f));
        heavy.Mass = 9;
        Steps(20);
        Assert.Equal(0.9f, light.Position.Length(), 0.001f);
        Assert.Equal(0.1f, heavy.Position.Length(), 0.001f);
    }
}
