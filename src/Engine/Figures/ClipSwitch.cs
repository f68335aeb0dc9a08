namespace Gildrun.Engine;

/// <summary>
/// Shows an object, such as a damage box, during a stretch of a clip: for a physics step at least, however long the frame.
/// </summary>
public sealed class ClipSwitch : FigurePart
{
    float m_ShareBefore;
    double m_ShownUntil;

    public SceneObject? Target { get; set; }
    public string Clip { get; set; } = "";

    /// <summary>The share of the clip at which the stretch begins, from 0 to 1.</summary>
    public float From { get; set; }

    public float To { get; set; } = 1;

    internal override void Follow()
    {
        var play = FindPlay();
        float share = play.Exists ? play.Share : 0;
        float before = share < m_ShareBefore ? 0 : m_ShareBefore;
        m_ShareBefore = share;

        if (play.Exists && before <= From && share > From) m_ShownUntil = Clock.ExactTime + Clock.PhysicsStep;
        Target?.SetActive(play.Exists && Clock.ExactTime < m_ShownUntil || play.IsRunning && share >= From && share <= To);
    }

    protected override IEnumerable<string> Check(FigureData data) => data.FindClip(Clip) is null ? [$"{data} has no clip \"{Clip}\""] : [];

    ClipPlay FindPlay()
    {
        for (int track = 0; track < Figure.TrackCount && Figure != null; track++)
            if (Figure.Current(track) is { Exists: true } play && play.Name == Clip) return play;
        return default;
    }
}
