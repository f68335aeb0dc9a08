using System.Runtime.InteropServices;

namespace Gildrun.Engine;

// Particles that hurt: each one strikes once and dies, on the screen or off it.
public partial class Particles
{
    // A curved flight is followed in straight pieces of no more than this time.
    const float LongestStep = 0.03f;

    readonly List<RayHit> m_Hits = [];

    /// <summary>Told once for each particle that has struck a collider.</summary>
    public event Action<RayHit>? Struck;

    /// <summary>The layers that its particles strike.</summary>
    public Layer Strikes { get; set; }

    /// <summary>How thick a particle is when it strikes, in world units from its middle.</summary>
    public float StrikeRadius { get; set; } = 0.1f;

    void StrikeSince(float before)
    {
        var thrower = Matrix3x2.CreateScale(1 / Picture.UnitsPerWorldUnit) * Object.ToWorld;
        foreach (ref var particle in CollectionsMarshal.AsSpan(m_Particles))
        {
            if (FirstHit(particle, before, thrower) is not { } hit) continue;
            particle.Death = Time;
            m_Hits.Add(hit);
        }

        // Told apart from the search, because a listener may restart or pool this effect, or kill what the next particle hit.
        for (int i = 0; i < m_Hits.Count && IsLive; i++)
            if (m_Hits[i].Collider.IsLive) Log.Guard("Telling of a particle's hit", Struck, m_Hits[i]);
        m_Hits.Clear();
    }

    RayHit? FirstHit(in Particle particle, float since, Matrix3x2 thrower)
    {
        thrower.Translation = particle.Anchor ?? thrower.Translation;
        float end = MathF.Min(Time, particle.Death);
        for (float time = MathF.Max(since, particle.Birth); time < end; time += LongestStep)
        {
            var from = Vector2.Transform(particle.PlaceAt(time), thrower);
            var way = Vector2.Transform(particle.PlaceAt(MathF.Min(time + LongestStep, end)), thrower) - from;
            if (Physics.CircleCast(from, StrikeRadius, way.Normalized(), way.Length(), Strikes) is { } hit) return hit;
        }
        return null;
    }
}
