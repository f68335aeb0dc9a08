/*
 * Checks the overlap, ray and cast queries, first on small scenes with known answers and then on
 * random ones against slower ways to the same result. The helpers at the end make random shapes,
 * feel out gaps by repeated nearest points and turn found colliders into one string of names. No
 * test here runs a physics step, so a query has to see the changes made just before it.
 */
namespace Gildrun.Tests.Collisions;

public sealed class QueryTests : PhysicsTest
{
    [Fact]
    public void QueriesSeeEveryChangeAtOnceAndDoNotOverwriteOneAnother()
    {
        var far = Circle("far", new(2, 0), 0.2f, Layer.Enemy);
        var near = Circle("near", new(30, 0), 0.2f, Layer.Enemy);
        Circle("ghost", new(0, 1.5f), 0.2f, Layer.FlyEnemy, trigger: true);
        Assert.Equal("far", Names(Physics.OverlapCircle(default, 3, Layer.Enemy)));

        near.Position = new(1, 0);
        // Held while three more queries run and read only after them, so a result that they
        // overwrote would show.
        var all = Physics.OverlapCircle(default, 3, Layer.Enemy | Layer.FlyEnemy);
        Assert.Equal("near", Names(Physics.OverlapCircle(default, 3, Layer.All, most: 1)));
        Assert.Equal("near far", Names(Physics.OverlapCircle(default, 3, Layer.All, triggers: false)));
        // Turned by 90 degrees, the box covers x from -0.5 to 0.5 and y from -3 to 3. It takes in
        // the ghost at y = 1.5 but not near, whose edge is at x = 0.8.
        Assert.Equal("ghost", Names(Physics.OverlapBox(default, new(6, 1), 90, Layer.All)));
        Assert.Equal("near ghost far", Names(all));

        near.Radius = 0.9f;
        Assert.Equal("far", Names(Physics.Overlap(near, Layer.All)));
        far.Object.Destroy();
        near.Enabled = false;
        Assert.Equal("", Names(Physics.OverlapCircle(default, 3, Layer.Enemy)));
    }

    [Fact]
    public void RaysAndCastCirclesTellPointNormalAndDistance()
    {
        var wall = Wall(new(5, 0), new(2, 2));
        var capsule = new SceneObject("capsule") { Position = new(2, 0), Rotation = 90 }.Add<CapsuleCollider>();
        capsule.Size = new(1, 2);

        var hits = Physics.RaycastAll(default, new(3, 0), 10, Layer.All);
        Assert.Equal((2, capsule, wall), (hits.Count, hits[0].Collider, hits[1].Collider));
        Near(new(1, 0), hits[0].Point);
        Near(new(-1, 0), hits[1].Normal);
        Assert.Null(Physics.Raycast(default, Vector2.UnitX, 3.9f, Layer.Ground));

        // The circle passes above the capsule and meets the wall's corner (4, 1), which lies 0.3
        // below its path. With radius 0.5 the centre is then 0.4 short of the corner, at x = 3.6.
        var corner = Assert.NotNull(Physics.CircleCast(new(0, 1.3f), 0.5f, Vector2.UnitX, float.PositiveInfinity, Layer.All));
        Near(new(4, 1), corner.Point);
        Near(new(3.6f, 1.3f), corner.Center);
        Near(new(-0.8f, 0.6f), corner.Normal);
        Assert.Equal(3.6f, corner.Distance, 0.001f);
    }

    [Fact]
    public void GapsAndCastsOfAllShapesAgreeWithFeelingTheWay()
    {
        for (int round = 0; round < 2000; round++)
        {
            var (a, b) = (AnyShape(), AnyShape());
            float gap = Shape.Gap(a, b, out var normal);
            // The normal points from a to b, so moving b back by the gap makes the two just touch.
            // For overlapping shapes the gap is negative and the same move pushes b out.
            Assert.Equal(0, Shape.Gap(a, b with { Center = b.Center - normal * gap }, out _), 0.002f);
            if (gap > 0) Assert.Equal(FeltGap(a, b), gap, 0.02f);

            var (from, direction, radius) = (b.Center * 2, Maths.Direction(Dice.Range(0f, 360f)), b.Radius);
            float felt = 0;
            // Each stride is the free distance left around the circle, so it cannot jump over the
            // shape. Reaching 50 counts as a miss.
            for (int step = 0; step < 5000 && felt < 50; step++) felt += MathF.Max(0, Apart(a, from + direction * felt) - radius);
            if (a.Cast(from, direction, radius, out float distance, out _)) Assert.Equal(felt, distance, 0.02f);
            else Assert.True(felt >= 50);
        }
    }

    [Fact]
    public void TheGridFindsWhatLookingAtEverythingFinds()
    {
        // Every fiftieth circle gets a radius of up to 20 instead of 0.9, so the search also has
        // to find large ones whose centres are far off.
        var all = Enumerable.Range(0, 600).Select(n => Circle($"{n}", AnyPlace(80), n % 50 == 0 ? Dice.Range(1f, 20f) : 0.9f)).ToArray();
        for (int round = 0; round < 2000; round++)
        {
            all[Dice.Range(0, all.Length)].Position = AnyPlace(80);
            all[Dice.Range(0, all.Length)].Enabled ^= true;
            var (at, radius) = (AnyPlace(80), Dice.Range(0f, 8f));
            var inside = all.Where(one => one.Enabled && Vector2.Distance(one.Position, at) <= one.Radius + radius);
            var expected = inside.OrderBy(one => Vector2.DistanceSquared(one.Position, at)).Select(one => one.Object.Name);
            Assert.Equal(string.Join(' ', expected), Names(Physics.OverlapCircle(at, radius, Layer.All)));
        }
    }

    static Shape AnyShape()
    {
        // Angles in multiples of 15 degrees make parallel sides common, and the added 0.05 keeps
        // sizes above zero.
        var (at, axis, size) = (AnyPlace(2), Maths.Direction(Dice.Range(0, 24) * 15), Vector2.Abs(AnyPlace(1)) + new Vector2(0.05f));
        return Dice.Range(0, 3) switch
        {
            0 => Shape.Circle(at, size.X),
            1 => new(at, axis, size, 0),
            _ => new(at, axis, new(size.X, 0), size.Y),
        };
    }

    static float Apart(Shape shape, Vector2 point) => Vector2.Distance(shape.Nearest(point), point);

    static float FeltGap(Shape a, Shape b)
    {
        // Going to and fro between the nearest points of two convex shapes closes in on their
        // nearest pair. Overlapping shapes would give no depth this way, so the caller compares
        // only positive gaps.
        var point = b.Center;
        for (int step = 0; step < 500; step++) point = b.Nearest(a.Nearest(point));
        return Apart(a, point);
    }

    static string Names(Found<Collider> found) => string.Join(' ', Enumerable.Range(0, found.Count).Select(i => found[i].Object.Name));
}
