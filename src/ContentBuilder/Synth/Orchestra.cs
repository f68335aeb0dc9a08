using Gildrun.ContentBuilder.Text;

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
        Notation.Read(file, line =>
        {
            if (!orchestra.Take(line)) throw new FormatException("a line starts with body or inst");
        });
        return orchestra;
    }

    /// <summary>Takes a line if it is about instruments: "inst NAME lowest-highest" with its layers below, or "body NAME tones".</summary>
    public bool Take(TextLine line)
    {
        if (line.IsIndented)
        {
            m_Current?.Layers.Add(new Layer(line.Text, m_Bodies));
            return m_Current is not null;
        }

        string[] words = line.Words;
        m_Current = words[0] == "inst" ? new Instrument(words[1], Range(words.ElementAtOrDefault(2)), []) : null;
        if (m_Current is not null) m_Instruments[m_Current.Name] = m_Current;
        if (words[0] == "body") m_Bodies[words[1]] = [.. words.Skip(2).Select(Mode)];
        return words[0] is "body" or "inst";
    }

    public bool Has(string name) => m_Instruments.ContainsKey(name);

    public Instrument this[string name] =>
        m_Instruments.GetValueOrDefault(name) ?? throw new FormatException($"there is no instrument \"{name}\"");

    /// <summary>A source that is used only once, without a name.</summary>
    public Instrument Single(string line) => new("", (0, 127), [new(line, m_Bodies)]);

    static Mode Mode(string text)
    {
        float[] numbers = Notation.Numbers(text);
        return new Mode(Ratio: numbers[0], Gain: MathF.Pow(10, numbers[1] / 20), Ring: numbers[2]);
    }

    static (int, int) Range(string? text)
    {
        if (text is null) return (0, 127);
        var ends = text.Split('-');
        return (Pitch.Named(ends[0]), Pitch.Named(ends[1]));
    }
}
