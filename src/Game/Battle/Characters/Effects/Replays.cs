namespace Gildrun.Battle.Characters;

/// <summary>For effects that wait, hidden, below their owner.</summary>
public static class Replays
{
    /// <summary>Plays it from its start, also in the middle of a play: an effect begins anew each time that it is shown.</summary>
    public static void Replay(this SceneObject effect)
    {
        effect.Hide();
        effect.Show();
    }
}
