using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>A tune as it is written: voices, parts, and the order in which the parts are played.</summary>
public sealed class Score
{
    readonly Orchestra m_Orchestra;
    readonly Dictionary<string, ScorePart> m_Parts = [];
    readonly List<TextLine> m_Form = [];
    ScorePart? m_OpenPart;

    public Score(string file, Orchestra orchestra)
    {
        Name = Path.GetFileNameWithoutExtension(file);
        m_Orchestra = new Orchestra(orchestra);
        Notation.Read(file, Take);

        // A figure looks ahead to the next chord, so all chords are laid out before any note is written.
        foreach (var line in m_Form) line.Do(() => Array.ForEach(line.Words[1..], Place));
        foreach (var (name, start) in Places) Write(m_Parts[name], start);
    }

    public string Name { get; }
    public string Key { get; private set; } = "C";
    public float Tempo { get; private set; } = 120;
    public float Swing { get; private set; }

    /// <summary>The beats in a bar.</summary>
    public float Bar { get; private set; } = 4;

    /// <summary>The beats from one strong beat to the next.</summary>
    public float Pulse { get; private set; } = 2;

    /// <summary>Seconds until the room is silent, and its level beside the dry sound.</summary>
    public (float Seconds, float Decibels) Room { get; private set; } = (0.9f, -9);

    public (float Beats, float Keep, float Decibels) Echo { get; private set; } = (0.75f, 0.35f, -16);

    /// <summary>Played once instead of as a loop.</summary>
    public bool IsOnce { get; private set; }

    public List<Voice> Voices { get; } = [];
    public Harmony Harmony { get; } = new();

    /// <summary>The parts as they are played, each with the beat at which it begins.</summary>
    public List<(string Part, float At)> Places { get; } = [];

    public float Beats { get; private set; }

    void Take(TextLine line)
    {
        // A tune may bring instruments of its own.
        if (m_Orchestra.Take(line)) return;

        if (!line.IsIndented || m_OpenPart is null) TakeHead(line);
        else if (line.Words[0] == "chords") m_OpenPart.SetChords(line);
        else if (HasVoice(line.Words[0])) m_OpenPart.Add(line);
        else throw new FormatException($"there is no voice \"{line.Words[0]}\"");
    }

    void TakeHead(TextLine line)
    {
        string[] words = line.Words;
        switch (words[0])
        {
            case "tempo": Tempo = Number(1); break;
            case "beats": (Bar, Pulse) = (Number(1), Number(2)); break;
            case "key": Key = words[1]; break;
            case "swing": Swing = Number(1); break;
            case "room": Room = (Number(1), Number(2)); break;
            case "echo": Echo = (Number(1), Number(2), Number(3)); break;
            case "once": IsOnce = true; break;
            case "form": m_Form.Add(line); break;
            case "part": BeginPart(words[1], line.After("like")); break;
            case "melody" or "figure" or "beat": AddVoice(words); break;
            default: throw new FormatException($"unknown word \"{words[0]}\"");
        }

        float Number(int index) => Notation.Number(words[index]);
    }

    bool HasVoice(string name) => Voices.Exists(voice => voice.Name == name);

    void AddVoice(string[] words)
    {
        if (HasVoice(words[1])) throw new FormatException($"there are two voices \"{words[1]}\"");
        Voices.Add(new Voice(words, m_Orchestra));
    }

    ScorePart PartNamed(string name) => m_Parts.GetValueOrDefault(name) ?? throw new FormatException($"there is no part {name}");

    void BeginPart(string name, string? model) =>
        m_OpenPart = m_Parts[name] = model is null ? new ScorePart() : new ScorePart(PartNamed(model));

    void Place(string name)
    {
        Places.Add((name, Beats));
        foreach (var bar in PartNamed(name).Bars)
        {
            foreach (var (index, chord) in bar.Index()) Harmony.Add(Beats + Bar * index / bar.Length, chord);
            Beats += Bar;
        }
    }

    void Write(ScorePart part, float start)
    {
        foreach (var voice in Voices)
            if (part.LinesOf(voice) is { } lines) new Copyist(this, voice, start, part.Bars.Length).Write(lines);
    }
}
