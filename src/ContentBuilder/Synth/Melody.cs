namespace Gildrun.ContentBuilder.Synth;

/// <summary>
/// Reads melodies in ABC notation with a unit of an eighth: c2 is the C above middle C for a quarter.
/// ^ sharp, _ flat, = natural, z rest, Z whole bar of rest, - tie, (3 triplet, [CEG] chord, . short, ! strong.
/// </summary>
sealed class Melody(string key, float beatsInBar, int mostBars)
{
    const string Letters = "CDEFGAB";
    static readonly int[] s_Steps = [0, 2, 4, 5, 7, 9, 11];
    static readonly string[] s_Circle = ["Cb", "Gb", "Db", "Ab", "Eb", "Bb", "F", "C", "G", "D", "A", "E", "B", "F#", "C#"];

    readonly List<ScoreNote> m_Notes = [];
    readonly Dictionary<int, int> m_Accidentals = [];   // they count until the end of the bar
    readonly int[] m_Signs = Signature(key);
    List<int> m_Tied = [];                              // places in the list of notes that are held on
    string m_Text = "";
    int m_Next, m_Triplets, m_BarsRead;

    public IReadOnlyList<ScoreNote> Notes => m_Notes;

    /// <summary>Reads some more bars.</summary>
    public void Read(string text)
    {
        foreach (string bar in text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (m_BarsRead == mostBars) throw new FormatException($"the chords end after {mostBars} bars, before the melody");

            float beats = ReadBar(bar, m_BarsRead++ * beatsInBar);
            if (MathF.Abs(beats - beatsInBar) > 0.01f) throw new FormatException($"the bar \"{bar}\" has {beats} beats, not {beatsInBar}");
        }
    }

    /// <summary>The sharp or flat of each letter in a key such as "F" or "Dm".</summary>
    static int[] Signature(string key)
    {
        bool minor = key.EndsWith('m');
        int fifths = Array.IndexOf(s_Circle, minor ? key[..^1] : key) - 7 - (minor ? 3 : 0);
        var signs = new int[7];
        for (int i = 0; i < Math.Abs(fifths); i++) signs[fifths > 0 ? (3 + 4 * i) % 7 : (6 + 3 * i) % 7] = Math.Sign(fifths);
        return signs;
    }

    /// <summary>Gives the beats that were found in the bar.</summary>
    float ReadBar(string text, float start)
    {
        m_Text = text;
        m_Next = 0;
        m_Accidentals.Clear();
        float at = 0;
        while (m_Next < text.Length)
        {
            if (Take(' ')) continue;
            if (Take('Z')) return beatsInBar;
            if (Take('(')) m_Triplets = Digits() ?? 3;
            else at += ReadNote(start + at);
        }
        return at;
    }

    /// <summary>Reads a note, a chord or a rest, and gives its length.</summary>
    float ReadNote(float at)
    {
        bool brief = Take('.'), strong = Take('!');
        var keys = new List<int>();
        if (Take('['))
            while (!Take(']')) keys.Add(Key());
        else if (!Take('z')) keys.Add(Key());
        float length = Length();
        var sounding = new List<int>();
        foreach (int played in keys)
        {
            int held = m_Tied.FindIndex(i => m_Notes[i].Key == played);
            if (held < 0)
            {
                sounding.Add(m_Notes.Count);
                m_Notes.Add(new(at, length * (brief ? 0.5f : 1), played, strong ? 1.2f : 1));
                continue;
            }
            int note = m_Tied[held];
            sounding.Add(note);
            m_Notes[note] = m_Notes[note] with { Length = m_Notes[note].Length + length };
        }
        m_Tied = Take('-') ? sounding : [];
        return length;
    }

    int Key()
    {
        int? sign = null;
        for (; m_Text[m_Next] is '^' or '_' or '='; m_Next++)
            sign = (sign ?? 0) + (m_Text[m_Next] switch { '^' => 1, '_' => -1, _ => 0 });
        char name = m_Text[m_Next++];
        int letter = Letters.IndexOf(char.ToUpperInvariant(name));
        int octave = char.IsLower(name) ? 6 : 5;
        if (letter < 0) throw new FormatException($"\"{name}\" is not a note in \"{m_Text}\"");
        while (Take('\'')) octave++;
        while (Take(',')) octave--;
        int place = octave * 7 + letter;
        if (sign is not null) m_Accidentals[place] = sign.Value;
        return octave * 12 + s_Steps[letter] + m_Accidentals.GetValueOrDefault(place, m_Signs[letter]);
    }

    /// <summary>In beats: 3 is three eighths, /2 half of one.</summary>
    float Length()
    {
        float length = Digits() ?? 1;
        if (Take('/')) length /= Digits() ?? 2;
        if (m_Triplets > 0)
        {
            m_Triplets = m_Triplets - 1;
            length = length * 2 / 3;
        }
        return length / 2;
    }

    int? Digits()
    {
        int from = m_Next;
        while (m_Next < m_Text.Length && char.IsDigit(m_Text[m_Next])) m_Next++;
        return m_Next > from ? int.Parse(m_Text[from..m_Next]) : null;
    }

    bool Take(char sign)
    {
        if (m_Next >= m_Text.Length || m_Text[m_Next] != sign) return false;
        m_Next++;
        return true;
    }
}
