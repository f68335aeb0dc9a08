using System.Diagnostics;

namespace Gildrun.Engine;

/// <summary>The world of bodies and colliders: its step, which layers touch, and questions about what is where.</summary>
public static partial class Physics
{
    const Layer Scenery = Layer.Ground | Layer.Platform | Layer.PhysicsObject;
    const Layer Enemies = Layer.Enemy | Layer.FlyEnemy;
    const Layer Bullets = Layer.Bullet | Layer.ZombieBullet;

    /// <summary>The pairs that touch until the game says otherwise; each is named once.</summary>
    static readonly (Layer These, Layer Those)[] s_UsualPairs =
    [
        (Layer.Default, Layer.All),
        (Layer.Hero | Layer.HeroGround, Scenery | Layer.HeroWall | Layer.ShootableObject),
        (Layer.Hero | Layer.HeroHitBox, Enemies | Layer.ZombieBullet),
        (Layer.HeroHitBox, Layer.HeroWall),
        (Layer.Enemy | Layer.EnemyInternalCollider | Layer.PhysicsObject | Layer.ShootableObject, Scenery),
        (Layer.EnemyInternalCollider, Layer.EnemyInternalCollider),
        (Layer.Bullet, Enemies | Layer.ShootableObject | Layer.ZombieBullet),
        (Bullets, Scenery | Layer.CamBox),
    ];

    static readonly Layer[] s_Touching = new Layer[BitOperations.PopCount((uint)Layer.All)];

    static Physics() => Reset();

    public static Vector2 Gravity { get; } = new(0, -9.81f);

    /// <summary>How long all steps have taken together, contact handlers included.</summary>
    public static TimeSpan TimeSpent { get; private set; }

    /// <summary>The layers that the colliders of one layer can touch.</summary>
    public static Layer LayersTouching(Layer layer) => s_Touching[BitOperations.Log2((uint)layer)];

    /// <summary>Says whether each of these layers touches each of those, from the next step on.</summary>
    public static void SetTouching(Layer these, Layer those, bool touching)
    {
        for (int index = 0; index < s_Touching.Length; index++)
        {
            var layer = (Layer)(1 << index);
            var partners = ((these & layer) != 0 ? those : 0) | ((those & layer) != 0 ? these : 0);
            s_Touching[index] = touching ? s_Touching[index] | partners : s_Touching[index] & ~partners;
        }
    }

    internal static void Step(float seconds)
    {
        long began = Stopwatch.GetTimestamp();
        Space.CatchUp();
        Motion.Plan(seconds);
        Pairing.FindSolids();
        Solver.Solve();
        Motion.Arrive(seconds);

        Space.CatchUp();
        Motion.TouchWhatWasPassed();
        Pairing.FindTriggers();
        Contacts.Tell();
        TimeSpent += Stopwatch.GetElapsedTime(began);
    }

    [OnReset]
    static void Reset()
    {
        TimeSpent = TimeSpan.Zero;
        Array.Clear(s_Touching);
        foreach (var (these, those) in s_UsualPairs) SetTouching(these, those, true);
    }
}
