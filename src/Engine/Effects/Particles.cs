using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>Plays a painted effect at its object: a bullet's flicker, an explosion, or a burst of many things.</summary>
public partial class Particles : Animated
{
    // Bursts throw their things a few units at most.
    const float BurstRadius = 6;

    readonly List<Particle> m_Particles = [];
    float m_NextPass;

    public Particles() => Order = Orders.Effects;

    /// <summary>Told when it has played through, or was stopped, and its last particle has died.</summary>
    public event Action? Finished;

    /// <summary>Unless an order was given, an effect that lies on the ground goes under the figures.</summary>
    public EffectData? Effect
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Order = Orders.ForEffect(value, Order);
            if (IsPlaying || IsLive && PlaysWhenShown) Restart();
        }
    }

    /// <summary>Whether it starts anew each time that it is shown.</summary>
    public bool PlaysWhenShown { get; set; } = true;

    /// <summary>Whether it plays again and again; unless given, as the effect was made.</summary>
    public bool? Loop { get; set; }

    /// <summary>The seconds that each particle born from now on lives; unless given, as the effect was made.</summary>
    public float? Lifetime { get; set; }

    /// <summary>Whether particles stay where they were born when the object moves on.</summary>
    public bool LeavesBehind { get; set; }

    /// <summary>Seconds of its own time since it was started.</summary>
    public float Time { get; private set; }

    public bool IsEmitting { get; private set; }

    /// <summary>Whether it still throws, or some of what it threw still lives.</summary>
    public bool IsPlaying => IsEmitting || m_Particles.Count > 0;

    public int Count => m_Particles.Count;

    /// <summary>The seconds of one pass; 0 for a still picture.</summary>
    public virtual float Duration => Effect is { IsBurst: false } ? LongestLifetime : Effect?.Seconds ?? 0;

    public float LongestLifetime => Lifetime ?? Effect?.LongestLife ?? 0;

    protected virtual bool Loops => Loop ?? Effect?.Loops ?? false;

    protected override float DrawnRadius =>
        LeavesBehind ? float.PositiveInfinity : Effect is { IsBurst: false } ? Effect.Radius : BurstRadius;

    private protected override float CoveredRadius => Effect?.Radius ?? 0;

    bool ShowsStillPicture => m_Particles is [{ Death: float.PositiveInfinity }];

    /// <summary>Starts it, unless it throws already. Particles that still live go on.</summary>
    public void Play()
    {
        if (IsEmitting || Effect is null || ShowsStillPicture) return;
        IsEmitting = true;
        m_NextPass = Time;
        ThrowWhatIsDue();
    }

    /// <summary>Throws nothing more; what was born lives out its life, and a still picture goes.</summary>
    public void Stop()
    {
        IsEmitting = false;
        foreach (ref var particle in CollectionsMarshal.AsSpan(m_Particles))
            if (particle.Birth > Time || float.IsInfinity(particle.Death)) particle.Death = Time;
        RemoveTheDead();
    }

    /// <summary>Stops, and takes away all particles.</summary>
    public void Clear()
    {
        IsEmitting = false;
        Time = 0;
        m_Particles.Clear();
    }

    public void Restart()
    {
        Clear();
        Play();
    }

    public override void Advance(float seconds)
    {
        if (!IsPlaying || seconds <= 0) return;

        float before = Time;
        Time += seconds;
        ThrowWhatIsDue();
        if (Strikes != Layer.None) StrikeSince(before);
        RemoveTheDead();
        if (!IsPlaying) Log.Guard("Telling of an effect's end", Finished);
    }

    /// <summary>Adds the particles of one pass, which may be born later than it starts.</summary>
    private protected virtual void Throw(EffectData effect, List<Particle> into, float start)
    {
        foreach (var shower in effect.Showers) shower.Throw(into, start, Lifetime);
        if (effect.IsBurst) return;

        float life = Duration > 0 ? Duration : float.PositiveInfinity;
        into.Add(new Particle(effect, start, life) { Turn = effect.Spin * start, Spin = effect.Spin });
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlaysWhenShown) Restart();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    protected override void Draw(Painter painter)
    {
        var place = ArtPlace;
        foreach (ref var particle in CollectionsMarshal.AsSpan(m_Particles))
            if (particle.Birth <= Time) particle.Draw(painter, Time, place, Color);
    }

    void ThrowWhatIsDue()
    {
        while (IsEmitting && m_NextPass <= Time && Effect is { } effect)
        {
            Throw(effect, m_Particles, m_NextPass);
            m_NextPass += Duration;
            IsEmitting = Loops && Duration > 0;
        }
        if (!LeavesBehind) return;

        foreach (ref var particle in CollectionsMarshal.AsSpan(m_Particles))
            if (particle.Birth <= Time) particle.Anchor ??= Position;
    }

    void RemoveTheDead()
    {
        int kept = 0;
        var particles = CollectionsMarshal.AsSpan(m_Particles);
        foreach (ref var particle in particles)
            if (particle.Death > Time) particles[kept++] = particle;
        m_Particles.RemoveRange(kept, particles.Length - kept);
    }
}
