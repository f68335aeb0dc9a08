using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>One thing that the game asks of a figure: clip, clip* (start, loop and end), clip!event, clip=motion, @bone or +picture.
/// clip!event@.98 brings the event at that time when the motion has none.</summary>
public sealed class Need
{
    static readonly string[] s_Phases = ["_start", "_loop", "_end"];
    public readonly string Text, Name;
    public readonly string? Signal, Motion;
    public readonly float? SignalTime;
    readonly bool m_Phases;

    public Need(string text)
    {
        Text = text;
        var sides = text.Split('=');
        var name = sides[0].Split('!');
        m_Phases = name[0].EndsWith('*');
        Name = name[0].TrimEnd('*').TrimStart('@', '+');
        if (name.Length > 1)
        {
            var signal = name[1].Split('@');
            Signal = signal[0];
            if (signal.Length > 1) SignalTime = ArtReader.Number(signal[1]);
        }
        Motion = sides.Length > 1 ? sides[1] : null;
    }

    public bool IsBone => Text[0] == '@';
    public bool IsPicture => Text[0] == '+';

    /// <summary>The clips that it takes, each with its event and the motion that it is by default.</summary>
    public IEnumerable<(string Name, string? Signal, string? Motion)> Clips() =>
        m_Phases ? s_Phases.Select(phase => (Name + phase, Signal, Motion is null ? null : Motion + phase)) : [(Name, Signal, Motion)];
}
