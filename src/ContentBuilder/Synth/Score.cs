using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>A tune as it is written: voices, parts, and the order in which the parts are played.
/// See the README beside the effects.</summary>
public sealed class Score
{
    readonly Orchestra m_Orchestra;
    readonly Dictionary<string, Part> m_Parts = [];
    readonly List<string> m_Form = [];
    string m_Key = "C";

    public string Name { get; }
    public float Tempo { get; private set; } = 120;
    public float Swing { get; private set; }

    /// <summary>Beats in a bar, and between two strong ones.</summary>
    public float Bar { get; private set; } = 4;
    public float Pulse { get; private set; } = 2;

    /// <summary>Seconds until the room is silent, and its level beside the dry sound.</summary>
    public (float Seconds, float Decibels) Room { get; private set; } = (.9f, -9);
    public (float Beats, float Keep, float Decibels) Echo { get; private set; } = (.75f, .35f, -16);

    /// <summary>Played once instead of as a loop.</summary>
    public bool IsOnce { get; private set; }

    public List<Voice> Voices { get; } = [];
    public Harmony Harmony { get; } = new();
    public List<(string Part, float At)> Places { get; } = [];
    public float Beats { get; private set; }

    sealed class Part
    {
        public List<Chord[]> Bars = [];
        public Dictionary<string, string> Lines = [];
        public HashSet<string> Inherited = [];
    }

    public Score(string file, Orchestra orchestra)
    {
        (Name, m_Orchestra) = (Path.GetFileNameWithoutExtension(file), new(orchestra));
        Part? part = null;
        Notation.Read(file, (line, indented) =>
        {
            if (m_Orchestra.Read(line, indented)) return;   // a tune may bring instruments of its own
            var words = Notation.Words(line);
            if (indented && part != null) AddLine(part, words[0], line[words[0].Length..].Trim());
            else if (words[0] == "part") part = NewPart(words);
            else Set(words);
        });
        foreach (var place in m_Form) Notation.At($"{TextLine.Shown(file)}: part {place}", () => Place(place));
        foreach (var (place, at) in Places) Notation.At($"{TextLine.Shown(file)}: part {place}", () => Write(place, at));
    }

    void Set(string[] words)
    {
        float N(int i) => Notation.Number(words[i]);
        switch (words[0])
        {
            case "tempo": Tempo = N(1); break;
            case "beats": (Bar, Pulse) = (N(1), N(2)); break;
            case "key": m_Key = words[1]; break;
            case "swing": Swing = N(1); break;
            case "room": Room = (N(1), N(2)); break;
            case "echo": Echo = (N(1), N(2), N(3)); break;
            case "once": IsOnce = true; break;
            case "form": m_Form.AddRange(words.Skip(1)); break;
            case "melody" or "figure" or "beat":
                if (Voices.Any(v => v.Name == words[1])) throw new FormatException($"there are two voices \"{words[1]}\"");
                Voices.Add(new(words, m_Orchestra));
                break;
            default: throw new FormatException($"unknown word \"{words[0]}\"");
        }
    }

    /// <summary>"part B like A" takes over A's chords and lines; what is written again replaces them.</summary>
    Part NewPart(string[] words)
    {
        var part = m_Parts[words[1]] = new();
        if (words.Length < 4) return part;
        var model = m_Parts[words[3]];
        (part.Bars, part.Lines, part.Inherited) = (model.Bars, new(model.Lines), [.. model.Lines.Keys]);
        return part;
    }

    void AddLine(Part part, string name, string text)
    {
        if (name == "chords") part.Bars = Bars(text).Select(b => b.Split(',').Select(c => new Chord(c)).ToArray()).ToList();
        else if (Voices.All(v => v.Name != name)) throw new FormatException($"there is no voice \"{name}\"");
        else if (text == "-") part.Lines.Remove(name);
        else if (part.Inherited.Remove(name) || !part.Lines.TryGetValue(name, out var before)) part.Lines[name] = text;
        else part.Lines[name] = before + " | " + text;
    }

    void Place(string name)
    {
        if (!m_Parts.TryGetValue(name, out var part)) throw new FormatException("there is no such part");
        Places.Add((name, Beats));
        foreach (var bar in part.Bars)
        {
            for (int c = 0; c < bar.Length; c++) Harmony.Add(Beats + Bar * c / bar.Length, bar[c]);
            Beats += Bar;
        }
    }

    void Write(string name, float start)
    {
        var part = m_Parts[name];
        foreach (var voice in Voices)
        {
            if (!part.Lines.TryGetValue(voice.Name, out var line)) continue;
            try { Write(voice, line, part.Bars.Count, start); }
            catch (FormatException e) { throw new FormatException($"{voice.Name}: {e.Message}", e); }
        }
    }

    void Write(Voice voice, string line, int count, float start)
    {
        float force = 1;
        if (line[0] == '@')   // "@-4" plays the line 4 dB softer
        {
            var level = Notation.Words(line)[0];
            force = MathF.Pow(10, Notation.Number(level[1..]) / 20);
            line = line[level.Length..];
        }
        if (voice.Kind == VoiceKind.Melody)
        {
            foreach (var n in Melody.Read(line, m_Key, Bar, count)) voice.Notes.Add(n with { At = n.At + start, Force = n.Force * force });
            return;
        }
        var bars = Bars(line).SelectMany(Repeat).ToArray();
        for (int b = 0; b < count; b++) Figure(voice, bars[b % bars.Length], start + b * Bar, force);
    }

    static string[] Bars(string text) => text.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>"x.x.*3" is the same bar three times.</summary>
    static IEnumerable<string> Repeat(string bar)
    {
        var parts = bar.Split('*');
        return Enumerable.Repeat(parts[0], parts.Length > 1 ? int.Parse(parts[1]) : 1);
    }

    /// <summary>One bar of signs, evenly spaced. What is held is struck anew when the chord changes under it.</summary>
    void Figure(Voice voice, string signs, float start, float force)
    {
        float step = Bar / signs.Length;
        for (int i = 0; i < signs.Length; i++)
        {
            char sign = signs[i];
            if (sign is '.' or '-') continue;
            int held = 1;
            while (i + held < signs.Length && signs[i + held] == '-') held++;
            float strength = force * (sign == 'X' ? 1.25f : sign == 'o' && voice.Kind == VoiceKind.Beat ? .45f : 1);
            foreach (var (at, length) in Harmony.Stretches(start + i * step, held * step))
            {
                var keys = Keys(voice, sign, at);
                bool up = at % 1 > .01f;   // the hand goes down on the beat and up between
                for (int k = 0; k < keys.Length; k++)
                    voice.Notes.Add(new(at, length, keys[k], strength, voice.Strum * (up ? keys.Length - 1 - k : k)));
            }
        }
    }

    int[] Keys(Voice voice, char sign, float at)
    {
        if (voice.Kind == VoiceKind.Beat) return [0];
        var chord = Harmony.At(at);
        if (sign is 'x' or 'X') return chord.From(voice.Lowest);
        if (sign == 'n')   // leads into the next chord from a half-tone below
        {
            int root = Harmony.After(at).Degree('r', voice.Lowest);
            return [root > voice.Lowest ? root - 1 : root + 11];
        }
        return [char.IsDigit(sign) ? chord.Tone(sign - '1', voice.Lowest) : chord.Degree(sign, voice.Lowest)];
    }
}
