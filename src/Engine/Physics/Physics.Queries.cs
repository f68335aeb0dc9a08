namespace Gildrun.Engine;

// Queries see every move and switch made before the call. They ask by layers alone: the table of pairs is for contacts.
public static partial class Physics
{
    /// <summary>No query answers more than this many.</summary>
    public const int MostResults = 100;

    const float LongestRay = 10_000;

    static readonly List<RayHit> s_Hits = new(512);

    public static Found<Collider> OverlapCircle(Vector2 center, float radius, Layer layers, int most = MostResults, bool triggers = true) =>
        Overlap(Shape.Circle(center, radius), null, layers, most, triggers);

    public static Found<Collider> OverlapBox(
        Vector2 center, Vector2 size, float degrees, Layer layers, int most = MostResults, bool triggers = true) =>
        Overlap(new(center, Maths.Direction(degrees), Vector2.Abs(size) / 2, 0), null, layers, most, triggers);

    /// <summary>The others inside a collider's shape, whether that one is switched on or not.</summary>
    public static Found<Collider> Overlap(Collider collider, Layer layers, int most = MostResults, bool triggers = true) =>
        Overlap(collider.Measure(), collider, layers, most, triggers);

    /// <summary>The first collider on a ray. One in which the ray begins is hit at distance 0.</summary>
    public static RayHit? Raycast(Vector2 from, Vector2 direction, float length, Layer layers, bool triggers = true) =>
        CircleCast(from, 0, direction, length, layers, triggers);

    public static Found<RayHit> RaycastAll(
        Vector2 from, Vector2 direction, float length, Layer layers, int most = MostResults, bool triggers = true) =>
        CircleCastAll(from, 0, direction, length, layers, most, triggers);

    /// <summary>The first collider that a circle touches on its way.</summary>
    public static RayHit? CircleCast(Vector2 from, float radius, Vector2 direction, float length, Layer layers, bool triggers = true)
    {
        Cast(from, radius, direction, length, layers, triggers);
        return s_Hits.Count > 0 ? s_Hits[0] : null;
    }

    public static Found<RayHit> CircleCastAll(
        Vector2 from, float radius, Vector2 direction, float length, Layer layers, int most = MostResults, bool triggers = true)
    {
        Cast(from, radius, direction, length, layers, triggers);
        var found = new Found<RayHit>();
        for (int index = 0; index < Kept(most); index++) found.Add(s_Hits[index]);
        return found;
    }

    static Found<Collider> Overlap(in Shape shape, Collider? except, Layer layers, int most, bool triggers)
    {
        Space.CatchUp();
        s_Hits.Clear();
        foreach (var other in Space.Near(Area.Around(shape.Center, shape.Extent * 2), layers, triggers))
        {
            if (other.IsDestroyed || ReferenceEquals(other, except) || Shape.Gap(shape, other.Shape, out _) > 0) continue;
            s_Hits.Add(new RayHit { Collider = other, Distance = Vector2.DistanceSquared(shape.Center, other.Shape.Center) });
        }
        s_Hits.Sort(RayHit.NearestFirst);

        var found = new Found<Collider>();
        for (int index = 0; index < Kept(most); index++) found.Add(s_Hits[index].Collider);
        return found;
    }

    static void Cast(Vector2 from, float radius, Vector2 direction, float length, Layer layers, bool triggers)
    {
        Space.CatchUp();
        s_Hits.Clear();
        direction = direction.Normalized();
        length = MathF.Min(length, LongestRay);
        foreach (var other in Space.Along(from, from + direction * length, radius, layers, triggers))
            if (RayHit.Cast(other, from, direction, radius, length) is { } hit) s_Hits.Add(hit);
        s_Hits.Sort(RayHit.NearestFirst);
    }

    static int Kept(int most) => Math.Min(s_Hits.Count, Math.Min(most, MostResults));
}
