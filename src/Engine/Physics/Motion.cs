namespace Gildrun.Engine;

/// <summary>Moves the bodies that have somewhere to go. One that rests is on no list and costs nothing.</summary>
static class Motion
{
    static readonly List<Body> s_Moving = [];
    static readonly List<RayHit> s_Passed = [];

    public static void Enlist(Body body)
    {
        body.IsListed = true;
        s_Moving.Add(body);
    }

    /// <summary>
    /// Sends the solid shapes ahead to where their bodies want to go. Objects stay, so that each is moved only once a step.
    /// </summary>
    public static void Plan(float step)
    {
        int kept = 0;
        for (int index = 0; index < s_Moving.Count; index++)
        {
            var body = s_Moving[index];
            if (body.HasSomewhereToGo) s_Moving[kept++] = body;
            else body.Rest();
        }
        s_Moving.RemoveRange(kept, s_Moving.Count - kept);

        foreach (var body in s_Moving)
        {
            body.Plan(step);
            if (body.Travel != Vector2.Zero) SendAhead(body);
        }
    }

    public static void Arrive(float step)
    {
        for (int index = 0; index < s_Moving.Count; index++) s_Moving[index].Arrive(step);
    }

    /// <summary>Makes trigger contacts with what fast bodies have flown through, in the order in which they came to it.</summary>
    public static void TouchWhatWasPassed()
    {
        foreach (var body in s_Moving)
            foreach (var collider in body.Colliders)
                if (collider.Visit != 0 && IsFast(body, collider, body.LastMove)) TouchWhatWasPassed(collider, body.LastMove);
    }

    static void SendAhead(Body body)
    {
        foreach (var collider in body.Colliders)
            if (IsSolid(collider) && !body.IsStatic && IsFast(body, collider, body.Travel)) StopAtWalls(body, collider);

        foreach (var collider in body.Colliders)
        {
            if (!IsSolid(collider)) continue;
            Space.Place(collider, collider.Shape with { Center = collider.Shape.Center + body.Travel });
            collider.OnMoved();
        }
    }

    // It stops half sunk into the wall: the solver then finds the contact, and lifts it out on the right side.
    static void StopAtWalls(Body body, Collider collider)
    {
        var from = collider.Shape.Center;
        var radius = collider.Shape.Thickness / 2;
        var direction = body.Travel.Normalized();
        var length = body.Travel.Length();
        foreach (var wall in Space.Along(from, from + body.Travel, radius, Physics.LayersTouching(collider.Object.Layer), triggers: false))
        {
            if (wall.Body is { Yield: > 0 } || !collider.CanMeet(wall)) continue;
            if (!wall.Shape.Cast(from, direction, radius, out float distance, out _) || distance <= 0 || distance >= length) continue;
            length = distance;
            body.Travel = direction * distance;
        }
    }

    static void TouchWhatWasPassed(Collider collider, Vector2 move)
    {
        var to = collider.Shape.Center;
        var radius = collider.Shape.Thickness;
        var from = to - move;
        var direction = move.Normalized();
        var length = move.Length();
        foreach (var other in Space.Along(from, to, radius, Physics.LayersTouching(collider.Object.Layer), triggers: true))
        {
            if (!collider.IsTrigger && !other.IsTrigger || !collider.CanMeet(other)) continue;
            if (RayHit.Cast(other, from, direction, radius, length) is { } hit) s_Passed.Add(hit);
        }
        s_Passed.Sort(RayHit.NearestFirst);
        foreach (var hit in s_Passed) Contacts.Between(collider, hit.Collider).IsTouching = true;
        s_Passed.Clear();
    }

    static bool IsSolid(Collider collider) => collider.Visit != 0 && !collider.IsTrigger;

    static bool IsFast(Body body, Collider collider, Vector2 move) =>
        body.Continuous && move.LengthSquared() > collider.Shape.Thickness * collider.Shape.Thickness;

    [OnReset]
    static void Reset() => s_Moving.Clear();
}
