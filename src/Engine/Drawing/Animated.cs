namespace Gildrun.Engine;

/// <summary>A drawable that moves by itself, between the frame hooks and the late hooks, whether it is in view or not.</summary>
public abstract class Animated : Drawable
{
    /// <summary>How fast it plays; at 0 it stands still.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether it plays on while the game is paused.</summary>
    public bool RealTime { get; set; }

    internal bool IsStepped { get; set; }

    /// <summary>Moves it on by some seconds of its own time.</summary>
    public abstract void Advance(float seconds);

    protected override void OnEnable()
    {
        base.OnEnable();
        Animations.Add(this);
    }
}
