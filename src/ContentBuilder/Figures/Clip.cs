namespace Gildrun.ContentBuilder.Figures;

/// <summary>A motion of a rig.</summary>
public sealed record Clip(string Name, float Seconds, bool Loops)
{
    public List<Track> Tracks { get; init; } = [];
    public List<Showing> Showings { get; init; } = [];
    public List<Signal> Signals { get; init; } = [];

    public Clip Copy() => this with { Tracks = [.. Tracks], Showings = [.. Showings], Signals = [.. Signals] };

    public bool Tells(string signal) => Signals.Exists(known => known.Name == signal);

    /// <summary>This clip with its first event renamed, or with a new one at that time; null when there is nothing to change.</summary>
    public Clip? Telling(string signal, float? at)
    {
        if (Tells(signal)) return null;
        if (Signals is [var first, .. var others]) return this with { Signals = [first with { Name = signal }, .. others] };
        return at is { } time ? this with { Signals = [new Signal(signal, time)] } : null;
    }

    /// <summary>The same motion under another name, faster or slower, with its signals renamed.</summary>
    public Clip As(string name, string? signal, float speed) => this with
    {
        Name = name,
        Seconds = Seconds / speed,
        Signals = signal is null ? Signals : [.. Signals.Select(other => other with { Name = signal })]
    };
}
