namespace Gildrun.ContentBuilder.Synth;

/// <summary>A chord by its usual name: C, Am7, F#dim, Bbmaj7, G7sus4, C/E.</summary>
public sealed class Chord
{
    // name and semitones above the root
    const string Kinds = """
        :0,4,7 m:0,3,7 7:0,4,7,10 maj7:0,4,7,11 m7:0,3,7,10 6:0,4,7,9 m6:0,3,7,9 5:0,7 sus2:0,2,7 sus4:0,5,7 7sus4:0,5,7,10
        add9:0,4,7,14 madd9:0,3,7,14 9:0,4,7,10,14 m9:0,3,7,10,14 maj9:0,4,7,11,14
        dim:0,3,6 dim7:0,3,6,9 m7b5:0,3,6,10 aug:0,4,8 7b9:0,4,7,10,13
        """;

    static readonly Dictionary<string, int[]> s_Kinds = Kinds.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries)
        .Select(kind => kind.Split(':')).ToDictionary(kind => kind[0], kind => kind[1].Split(',').Select(int.Parse).ToArray());

    readonly int[] m_Tones;

    public string Name { get; }
    public int Root { get; }
    public int Bass { get; }

    public Chord(string name)
    {
        Name = name;
        var parts = name.Split('/');
        int length = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        Root = Letter(parts[0][..length]);
        Bass = parts.Length > 1 ? Letter(parts[1]) : Root;
        if (!s_Kinds.TryGetValue(parts[0][length..], out var tones)) throw new FormatException($"unknown chord \"{name}\"");
        m_Tones = tones;
    }

    static int Letter(string name) => Pitch.Named(char.ToLowerInvariant(name[0]) + name[1..] + "0") % 12;

    public bool Has(int note) => m_Tones.Any(tone => (Root + tone - note) % 12 == 0) || (Bass - note) % 12 == 0;

    /// <summary>The chord's own notes from the given one upwards, so that neighbouring chords lie close to each other.</summary>
    public int[] From(int lowest) => m_Tones.Select(tone => Above(Root + tone, lowest)).Distinct().Order().ToArray();

    /// <summary>The chord's tones one after the other, octave upon octave.</summary>
    public int Tone(int index, int lowest)
    {
        var tones = From(lowest);
        return tones[index % tones.Length] + 12 * (index / tones.Length);
    }

    /// <summary>r root, t third, f fifth, s the fourth tone, o the octave, l the fifth below.</summary>
    public int Degree(char name, int lowest)
    {
        int bass = Above(Bass, lowest), root = Above(Root, bass);
        int Tone(int i) => i < m_Tones.Length ? root + m_Tones[i] : root + 12;
        return name switch
        {
            'r' => bass,
            'o' => bass + 12,
            't' => Tone(1),
            'f' => Tone(2),
            's' => Tone(3),
            'l' => Above(Root + 7, lowest - 5) is var low && low < bass ? low : low - 12,
            _ => throw new FormatException($"unknown chord tone \"{name}\""),
        };
    }

    static int Above(int tone, int lowest) => lowest + ((tone - lowest) % 12 + 12) % 12;
}
