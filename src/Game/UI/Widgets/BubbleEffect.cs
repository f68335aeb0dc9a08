namespace Gildrun.UI;

/// <summary>Has its object wobble like a bubble now and then.</summary>
public sealed class BubbleEffect : Component
{
    const float WobbleSeconds = 0.4f, Swell = 0.2f;
    const int Swings = 4;

    /// <summary>The seconds between two wobbles.</summary>
    public float Rest = 1;

    protected override void OnStart() =>
        Tween.Sequence(Object).Pause(Rest).Append(Object.PunchScale(Swell, WobbleSeconds, Swings)).Looped();
}
