namespace Gildrun.ContentBuilder.Synth;

/// <summary>All instruments, and the bodies that they are built from.
/// Effects and music share them, so that the game sounds like one place.</summary>
public sealed class Orchestra
{
    readonly Dictionary<string, Mode[]> m_Bodies = [];
    readonly Dictionary<string, Instrument> m_Instruments = [];
    Instrument? m_Current;

    public Orchestra() { }

    /// <summary>The same instruments, free to be joined by others.</summary>
    public Orchestra(Orchestra model)
    {
        m_Bodies = new(model.m_Bodies);
        m_Instruments = new(model.m_Instruments);
    }

    public static Orchestra Load(string file)
    {
        var orchestra = new Orchestra();
        Notation.Read(file, (line, indented) =>
        {
            if (!orchestra.Read(line, indented)) throw new FormatException($"a line starts with body or inst, not \"{line}\"");
        });
        return orchestra;
    }

    /// <summary>Takes a line if it describes an instrument: "inst NAME lowest-highest" with its layers below,
    /// or "body NAME tones".</summary>
    public bool Read(string line, bool indented)
    {
        if (indented)
        {
            m_Current?.Layers.Add(new(line, m_Bodies));
            return m_Current != null;
        }
        m_Current = null;
        var words = Notation.Words(line);
        if (words[0] == "body") m_Bodies[words[1]] = words.Skip(2).Select(Mode).ToArray();
        else if (words[0] == "inst") m_Instruments[words[1]] = m_Current = new(words[1], Range(words.ElementAtOrDefault(2)), []);
        return words[0] is "body" or "inst";
    }

    public bool Has(string name) => m_Instruments.ContainsKey(name);

    public Instrument this[string name] =>
        m_Instruments.TryGetValue(name, out var i) ? i : throw new FormatException($"there is no instrument \"{name}\"");

    /// <summary>A source that is used only once, without a name.</summary>
    public Instrument Single(string line) => new("", (0, 127), [new(line, m_Bodies)]);

    static Mode Mode(string text)
    {
        var n = Notation.Numbers(text);
        return new(n[0], MathF.Pow(10, n[1] / 20), n[2]);
    }

    static (int, int) Range(string? text)
    {
        if (text == null) return (0, 127);
        var ends = text.Split('-');
        return (Pitch.Named(ends[0]), Pitch.Named(ends[1]));
    }
}
