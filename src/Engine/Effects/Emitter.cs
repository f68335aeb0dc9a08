namespace Gildrun.Engine;

/// <summary>
/// Throws one small animation after another at a steady rate: rain, smoke, sparks behind a bullet. Lengths are world units.
/// </summary>
public sealed class Emitter : Particles
{
    const float UsualLifetime = 1;

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>The size of the box around the object in which they are born.</summary>
    public Vector2 Spread { get; set; }

    public Vector2 Velocity { get; set; }

    /// <summary>The degrees within which each one's direction differs by chance, half to either side.</summary>
    public float Fan { get; set; }

    public float Gravity { get; set; }
    public float ParticleScale { get; set; } = 1;

    public override float Duration => Rate > 0 ? 1 / Rate : 0;

    protected override bool Loops => Loop ?? true;
    protected override float DrawnRadius => float.PositiveInfinity;

    protected internal override IEnumerable<string> Check() =>
        Effect is { IsBurst: true } ? [$"{Effect} is a burst, not an animation"] : [];

    private protected override void Throw(EffectData effect, List<Particle> into, float start)
    {
        if (Rate <= 0 || effect.IsBurst) return;

        var velocity = Velocity.Rotated(Fan * (Dice.Value - 0.5f));
        into.Add(new Particle(effect, start, LongestLifetime > 0 ? LongestLifetime : UsualLifetime)
        {
            Origin = Spread * new Vector2(Dice.Value - 0.5f, Dice.Value - 0.5f) * Picture.UnitsPerWorldUnit,
            Velocity = velocity * Picture.UnitsPerWorldUnit,
            Fall = Gravity * Picture.UnitsPerWorldUnit,
            Turn = effect.Faces ? velocity.Angle() : 0,
            Spin = effect.Spin,
            Scale = ParticleScale,
        });
    }
}
