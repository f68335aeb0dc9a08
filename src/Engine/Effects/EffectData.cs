namespace Gildrun.Engine;

/// <summary>A painted effect, found by its name: a small animation, or a burst that throws many of those.</summary>
public sealed class EffectData
{
    readonly Picture[] m_Frames;

    EffectData(Sheet sheet, EffectFile file)
    {
        Sheet = sheet;
        Seconds = file.Seconds;
        Loops = file.Loop;
        Faces = file.Face;
        LiesOnGround = file.Ground;
        Spin = -file.Spin;
        m_Frames = [.. (file.Frames ?? []).Select(number => sheet.Pictures[number])];
        Showers = file.Showers ?? [];
        LongestLife = Showers.Select(shower => shower.LongestLife).DefaultIfEmpty(Seconds).Max();
        Radius = m_Frames.Select(frame => frame.Radius).DefaultIfEmpty(0).Max();
    }

    public string Name => Sheet.Name;

    /// <summary>How long one pass is; 0 for a still picture, which stays as long as its owner.</summary>
    public float Seconds { get; }

    public bool Loops { get; }

    /// <summary>Whether it points to the right, and is meant to be turned to where it flies.</summary>
    public bool Faces { get; }

    public bool LiesOnGround { get; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; }

    public bool IsBurst => m_Frames.Length == 0;

    /// <summary>How far an animation's paint reaches from 0,0, in world units.</summary>
    public float Radius { get; }

    internal Sheet Sheet { get; }
    internal Shower[] Showers { get; }
    internal float LongestLife { get; }

    /// <summary>An animation's picture at a share of its pass, from 0 to 1.</summary>
    public Picture FrameAt(float share) => m_Frames[Math.Clamp((int)(share * m_Frames.Length), 0, m_Frames.Length - 1)];

    /// <summary>An animation's picture some seconds after its start.</summary>
    public Picture FrameAfter(float seconds) => FrameAt(Seconds <= 0 ? 0 : Loops ? Maths.Repeat(seconds / Seconds, 1) : seconds / Seconds);

    public override string ToString() => Name;

    [ReadsAsset]
    static EffectData? Read(string path) =>
        Sheet.Find("Effects", path) is { } sheet && sheet.Data<EffectFile>() is var file and not { Frames: null, Showers: null }
            ? new EffectData(sheet, file)
            : null;

    sealed record EffectFile(int[]? Frames, float Seconds, bool Loop, bool Face, bool Ground, float Spin, Shower[]? Showers);
}
