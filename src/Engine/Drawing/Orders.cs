namespace Gildrun.Engine;

/// <summary>The orders that things of the world have unless they are given another. A sprite's is 0.</summary>
public static class Orders
{
    public const int Ground = -1000;
    public const int BackWalls = -900;

    /// <summary>Ground that burns for the player's sake. The more of it is in view, the fainter it is.</summary>
    public const int OwnGroundEffects = -11;

    public const int GroundEffects = -10;
    public const int Shadows = -5;

    /// <summary>Figures and props; among them, what stands further down hides what stands behind it.</summary>
    public const int Standing = 100;

    public const int FrontWalls = 120;
    public const int Effects = 140;
    public const int Bars = 300;
    public const int Words = 400;

    /// <summary>An effect goes under or over the figures as it was made, unless its player was given an order of its own.</summary>
    internal static int ForEffect(EffectData? effect, int present) =>
        present is not (Effects or GroundEffects) ? present : effect is { LiesOnGround: true } ? GroundEffects : Effects;
}
