namespace Gildrun.Engine;

/// <summary>The state of one play of a clip. Its track uses it again for later plays, each under a new number.</summary>
sealed class Playback
{
    public int Number;
    public float Time;
    public float Speed;
    public float Delay;
    public float Blend;
    public bool Loops;
    public bool HasCompleted;
    public int NextEvent;
    public Action? Completed;
    public Action? Ended;
    public Action<string>? Happened;

    public void Retire()
    {
        Number = Number + 1;
        Completed = null;
        Ended = null;
        Happened = null;
    }
}
