namespace Gildrun.UI;

/// <summary>Moves its children to the left for ever; what leaves the view comes back on the right.</summary>
public sealed class PassingLand : Component
{
    const float Span = 1100;

    /// <summary>Canvas units a real second.</summary>
    public float Speed = 100;

    protected override void OnFrame()
    {
        for (int index = 0; index < Object.Children.Count; index++)
        {
            var thing = Object.Children[index];
            float x = thing.LocalPosition.X - Speed * Clock.RealDelta;
            thing.LocalPosition = thing.LocalPosition with { X = x < -Span / 2 ? x + Span : x };
        }
    }
}
