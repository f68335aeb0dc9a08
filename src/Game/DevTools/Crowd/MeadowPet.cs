using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Trots along at its own place beside the hero.</summary>
public sealed class MeadowPet : Component
{
    const float Eagerness = 3;

    public MeadowHero? Master;

    Vector2 m_Place;

    protected override void OnStart() => m_Place = Position;

    protected override void OnFrame()
    {
        if (Master != null) Position += (Master.DrawnPosition + m_Place - Position) * Maths.Clamp01(Eagerness * Clock.Delta);
    }
}
