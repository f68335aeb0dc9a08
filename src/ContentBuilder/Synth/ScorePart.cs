using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>A part of a tune, such as a verse: its chords, and what each voice plays over them.</summary>
sealed class ScorePart
{
    readonly Dictionary<string, TextLine[]> m_Lines = [];
    readonly HashSet<string> m_Inherited = [];

    public ScorePart() { }

    /// <summary>"part B like A" takes over A's chords and lines; what is written again replaces them.</summary>
    public ScorePart(ScorePart model)
    {
        Bars = model.Bars;
        m_Lines = new Dictionary<string, TextLine[]>(model.m_Lines);
        m_Inherited = [.. m_Lines.Keys];
    }

    /// <summary>The chords of each bar.</summary>
    public Chord[][] Bars { get; private set; } = [];

    /// <summary>The bars of a line of chords or signs, which blanks or bar lines keep apart.</summary>
    public static string[] BarsIn(string text) => text.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);

    public TextLine[]? LinesOf(Voice voice) => m_Lines.GetValueOrDefault(voice.Name);

    public void SetChords(TextLine line) =>
        Bars = [.. BarsIn(line.Text).Skip(1).Select(bar => Array.ConvertAll(bar.Split(','), name => new Chord(name)))];

    /// <summary>A second line of a voice goes on where the first ended; "-" lets the voice rest.</summary>
    public void Add(TextLine line)
    {
        string voice = line.Words[0];
        if (m_Inherited.Remove(voice)) m_Lines.Remove(voice);

        if (line.Words is [_, "-"]) m_Lines.Remove(voice);
        else m_Lines[voice] = [.. m_Lines.GetValueOrDefault(voice, []), line];
    }
}
