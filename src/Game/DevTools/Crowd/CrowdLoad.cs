namespace Gildrun.DevTools;

/// <summary>How much of everything the meadow keeps alive.</summary>
public sealed record CrowdLoad(int Enemies, int HitsToKill, int Bullets, int Arrows, int DropsLying, int DropsFlying)
{
    /// <summary>The most that a battle is meant to carry.</summary>
    public static readonly CrowdLoad Full =
        new(Enemies: 400, HitsToKill: 40, Bullets: 300, Arrows: 200, DropsLying: 2500, DropsFlying: 300);

    /// <summary>Enough to play with.</summary>
    public static readonly CrowdLoad Small = new(Enemies: 30, HitsToKill: 2, Bullets: 0, Arrows: 2, DropsLying: 0, DropsFlying: 0);
}
