/*
 * Makes contacts in two passes of a physics step: solids while their shapes are sent ahead, before
 * the solver, and triggers once the bodies have arrived. Each pass walks the pairs of grids,
 * gathers neighbours by box and lets the exact gap decide. Both passes share one neighbour list,
 * emptied after each member.
 */
namespace Gildrun.Engine;

/// <summary>
/// Finds the colliders that touch. Of two grids the emptier asks the fuller, so thousands of drops cost the hero one look.
/// </summary>
static class Pairing
{
    // Solids this near are solved too, since a shove may close the gap.
    const float SolidMargin = 0.06f;

    static readonly List<Collider> s_Near = [];

    public static void FindSolids() => Find(triggers: false);

    public static void FindTriggers() => Find(triggers: true);

    static void Find(bool triggers)
    {
        var grids = Space.Grids;
        for (int first = 0; first < grids.Count; first++)
        {
            var one = grids[first];
            var touching = Physics.LayersTouching(one.Layer);
            for (int second = first; second < grids.Count; second++)
            {
                var other = grids[second];
                if ((other.Layer & touching) == 0 || !one.HoldsBodies && !other.HoldsBodies) continue;
                if ((one.HoldsTriggers || other.HoldsTriggers) != triggers) continue;

                if (one.Members.Length <= other.Members.Length) Find(one, other, triggers);
                else Find(other, one, triggers);
            }
        }
    }

    static void Find(ShapeGrid few, ShapeGrid many, bool triggers)
    {
        float margin = triggers ? 0 : SolidMargin;
        foreach (var one in few.Members)
        {
            many.Gather(one.Box.Grown(margin), s_Near);
            // Within one grid both would find each other, so only the lower visit tests; that also
            // skips the collider itself.
            foreach (var other in s_Near)
                if ((few != many || one.Visit < other.Visit) && one.CanMeet(other)) Test(one, other, triggers, margin);
            s_Near.Clear();
        }
    }

    static void Test(Collider one, Collider other, bool triggers, float margin)
    {
        // A collider without a body counts as static here.
        if (!triggers && one.Body is not { IsStatic: false } && other.Body is not { IsStatic: false }) return;
        float gap = Shape.Gap(one.Shape, other.Shape, out var normal);
        // Negated so that a NaN gap is dropped too.
        if (!(gap <= margin)) return;

        var contact = Contacts.Between(one, other);
        contact.Gap = gap;
        // A kept contact may hold the two in reverse, since grids swap roles as their counts
        // change.
        contact.Normal = ReferenceEquals(contact.A, one) ? normal : -normal;
        contact.IsTouching = triggers;
    }
}
