namespace Gildrun.ContentBuilder.Figures;

/// <summary>A motion of a rig.</summary>
public sealed record Clip(string Name, float Seconds, bool Loops)
{
    public List<Track> Tracks { get; init; } = [];
    public List<Showing> Showings { get; init; } = [];
    public List<Signal> Signals { get; init; } = [];

    public Clip Copy() => this with { Tracks = [.. Tracks], Showings = [.. Showings], Signals = [.. Signals] };

    /// <summary>This clip with an event of that name: its own first one, or a new one at that time.
    /// None when it has it already or has nothing to tell.</summary>
    public Clip? Telling(string signal, float? at) =>
        Signals.Exists(s => s.Name == signal) || Signals.Count == 0 && at == null ? null
        : this with { Signals = Signals.Count == 0 ? [new(signal, at!.Value)] : [Signals[0] with { Name = signal }, .. Signals.Skip(1)] };

    /// <summary>The same motion under another name, faster or slower, with its signals renamed.</summary>
    public Clip As(string name, string? signal, float speed) => this with
    {
        Name = name,
        Seconds = Seconds / speed,
        Signals = signal == null ? Signals : [.. Signals.Select(s => s with { Name = signal })]
    };
}
