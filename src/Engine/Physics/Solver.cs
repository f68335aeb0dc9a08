using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>Shoves overlapping solids apart. It corrects places, not speeds, so a packed crowd stores no energy and stands calm.</summary>
static class Solver
{
    const int Rounds = 6;

    // Bodies that appear on one spot ease apart instead of jumping.
    const float MostOverlapAStep = 0.12f;

    // A contact lasts until the two are this far apart, so that resting on something is one contact and not many.
    const float PartingGap = 0.02f;

    // Slower than this, in units a second, an imperfect bounce comes to rest.
    const float SlowestBounce = 0.5f;

    static readonly List<Link> s_BetweenBodies = new(2048);
    static readonly List<Link> s_AgainstWalls = new(512);

    public static void Solve()
    {
        foreach (var contact in Contacts.All)
            if (contact.IsSeen && !contact.IsTrigger) Take(contact);

        var betweenBodies = CollectionsMarshal.AsSpan(s_BetweenBodies);
        var againstWalls = CollectionsMarshal.AsSpan(s_AgainstWalls);

        // Walls have the last word, so that no crowd presses anybody through one.
        for (int round = 0; round < Rounds; round++)
        {
            foreach (ref var link in betweenBodies) link.Shove();
            foreach (ref var link in againstWalls) link.Shove();
        }
        foreach (ref var link in betweenBodies) link.Finish();
        foreach (ref var link in againstWalls) link.Finish();
        s_BetweenBodies.Clear();
        s_AgainstWalls.Clear();
    }

    static void Take(Contact contact)
    {
        float yieldOfA = contact.A.Body?.Yield ?? 0, yieldOfB = contact.B.Body?.Yield ?? 0;
        var a = yieldOfA > 0 ? contact.A.Body : null;
        var b = yieldOfB > 0 ? contact.B.Body : null;
        contact.IsTouching = contact.Gap <= (contact.HasEntered ? PartingGap : 0);
        if (a is null && b is null) return;

        float shareOfA = yieldOfA / (yieldOfA + yieldOfB);
        if (a is null || b is null) s_AgainstWalls.Add(new(contact, a, b, shareOfA, contact.Normal, contact.Gap));
        else s_BetweenBodies.Add(new(contact, a, b, shareOfA, contact.Normal, MathF.Max(contact.Gap, -MostOverlapAStep)));
    }

    /// <summary>A contact with the bodies that give way to it, and the share of each correction that falls to the first.</summary>
    struct Link(Contact contact, Body? a, Body? b, float shareOfA, Vector2 normal, float gap)
    {
        bool m_HasShoved;

        public void Shove()
        {
            float now = gap + Vector2.Dot((b?.Shove ?? default) - (a?.Shove ?? default), normal);
            if (now >= 0) return;
            m_HasShoved = true;
            a?.Shove += normal * (now * shareOfA);
            b?.Shove -= normal * (now * (1 - shareOfA));
        }

        /// <summary>Takes away the speed with which the two close in, or turns it round.</summary>
        public readonly void Finish()
        {
            if (!m_HasShoved) return;
            contact.IsTouching = true;
            a?.Stir();
            b?.Stir();

            float closing = Vector2.Dot((a?.Velocity ?? default) - (b?.Velocity ?? default), normal);
            if (closing <= 0) return;
            float bounce = MathF.Max(contact.A.Bounce, contact.B.Bounce);
            var change = normal * closing * (bounce < 1 && closing < SlowestBounce ? 1 : 1 + bounce);
            a?.Velocity -= change * shareOfA;
            b?.Velocity += change * (1 - shareOfA);
        }
    }
}
