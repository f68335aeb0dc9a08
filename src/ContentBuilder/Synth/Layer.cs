namespace Gildrun.ContentBuilder.Synth;

/// <summary>One source with its filters and its loudness over time, read from a line of text.</summary>
public sealed class Layer
{
    const int Block = 16;   // samples between two looks at what moves

    readonly string m_Source;
    readonly Wave m_Wave;
    readonly Mode[]? m_Modes;
    readonly Envelope m_Loudness = new("0,0,.3");
    readonly Ramp m_Pitch = new("x1"), m_Shake = new("0");
    readonly List<(Pass Pass, Ramp Edge)> m_Filters = [];
    readonly float m_Decibels, m_Q = .75f, m_Drive, m_Detune = .1f, m_Duty = .5f, m_Ratio = 1, m_Ring = 1, m_Hardness = .5f, m_Wide, m_Late;
    readonly (float Semitones, float Seconds) m_Bend;
    readonly (float Semitones, float Speed, float After) m_Vibrato;
    readonly (float Depth, float Speed) m_Tremble;
    readonly int m_Voices = 1, m_Seed;
    float m_Gain;

    public Layer(string text, IReadOnlyDictionary<string, Mode[]> bodies)
    {
        var words = Notation.Words(text);
        float pluckedAt = .18f, damping = .18f;
        bool shaped = false;
        foreach (var word in words.Skip(1))
        {
            var (key, value) = Notation.Setting(word);
            float N(int i = 0) => Notation.Number(value.Split(',')[i]);
            switch (key)
            {
                case "f": m_Pitch = new(value); break;
                case "env": (m_Loudness, shaped) = (new(value), true); break;
                case "db": m_Decibels = N(); break;
                case "lp": m_Filters.Add((Pass.Low, new(value))); break;
                case "hp": m_Filters.Add((Pass.High, new(value))); break;
                case "bp": m_Filters.Add((Pass.Band, new(value))); break;
                case "q": m_Q = N(); break;
                case "drive": m_Drive = N(); break;
                case "bend": m_Bend = (N(0), N(1)); break;
                case "vib": m_Vibrato = (N(0), N(1), N(2)); break;
                case "trem": m_Tremble = (N(0), N(1)); break;
                case "voices": (m_Voices, m_Detune) = ((int)N(0), N(1)); break;
                case "wide": m_Wide = N(); break;
                case "duty": m_Duty = N(); break;
                case "fm": (m_Ratio, m_Shake) = (N(0), new(value.Split(',')[1])); break;
                case "ring": m_Ring = N(); break;
                case "hard": m_Hardness = N(); break;
                case "pluck": pluckedAt = N(); break;
                case "damp": damping = N(); break;
                case "late": m_Late = N(); break;
                default: throw new FormatException($"unknown setting \"{word}\" in \"{text}\"");
            }
        }
        m_Source = words[0];
        if (m_Source == "string") m_Modes = Body.String(pluckedAt, damping);
        else if (m_Source == "sheet") m_Modes = Body.Sheet();
        else if (!bodies.TryGetValue(m_Source, out m_Modes) && m_Source is not ("noise" or "dust")
            && !Enum.TryParse(m_Source, true, out m_Wave))
            throw new FormatException($"nothing makes the sound \"{m_Source}\" in \"{text}\"");
        if (m_Modes != null && !shaped) m_Loudness = new(0, m_Ring * .9f, m_Ring * .3f);
        if (m_Source == "noise" && m_Pitch.IsRelative) m_Pitch = new("44100");   // as fine as can be
        foreach (char c in text) m_Seed = m_Seed * 31 + c;
    }

    public float Length(float held) => m_Late + m_Loudness.Length(held);

    /// <summary>Plays a note. Every layer is equally loud to the ear before its own db counts, whatever it is made of.</summary>
    public void Play(Tape to, float at, Note note)
    {
        if (m_Gain == 0) m_Gain = Gain();
        Sound(to, at, note, m_Gain);
    }

    float Gain()
    {
        var note = new Note(392, .4f);
        var test = Tape.OfSeconds(Length(note.Held) + .05f);
        Sound(test, 0, note, 1);
        return Loudness.Gain(Loudness.Loudest(test), -20 + m_Decibels);
    }

    /// <summary>A wide layer is played twice, a little different on either side.</summary>
    void Sound(Tape to, float at, Note note, float gain)
    {
        int seed = m_Seed + note.Take * 7919;
        if (m_Wide == 0) Sound(to, at, note, gain, 0, new(seed));
        else
        {
            Sound(to, at, note, gain * .75f, -m_Wide, new(seed + 1));
            Sound(to, at, note, gain * .75f, m_Wide, new(seed + 2));
        }
    }

    void Sound(Tape to, float at, Note note, float gain, float place, Chance chance)
    {
        float length = m_Loudness.Length(note.Held), loudness = m_Loudness.At(0, note.Held), brightness = .5f + .5f * note.Force;
        int start = (int)((at + m_Late) * Tape.Rate), count = (int)(length * Tape.Rate);
        var source = Source(Hz(0, length, note), note, chance);
        var filters = m_Filters.Select(f => new Filter(f.Pass, m_Q)).ToArray();
        var (left, right) = Tape.Sides(place);
        Span<float> block = stackalloc float[Block];
        for (int done = 0; done < count; done += Block)
        {
            float t = (float)done / Tape.Rate, next = m_Loudness.At(t + (float)Block / Tape.Rate, note.Held);
            if (source is Oscillator o) o.Shake = m_Shake.At(t, length) * brightness;
            source.Fill(block, Hz(t, length, note));
            for (int f = 0; f < filters.Length; f++)
            {
                var edge = m_Filters[f].Edge;
                filters[f].Run(block, edge.At(t, length) * note.Scale(edge) * brightness);
            }
            float strength = gain * note.Force * Tremble(t);
            for (int i = 0; i < Block; i++)
            {
                float x = m_Drive > 0 ? MathF.Tanh(block[i] * (1 + m_Drive)) : block[i];
                x *= strength * (loudness + (next - loudness) * i / Block);
                to.Add(start + done + i, x * left, x * right);
            }
            loudness = next;
        }
    }

    ISource Source(float hz, Note note, Chance chance)
    {
        if (m_Modes != null)
            return new Body(m_Modes, hz, m_Ring * RingOf(hz), Math.Clamp(m_Hardness + (note.Force - 1) * .5f, 0, 1), chance);
        return m_Source switch
        {
            "noise" => new Noise(chance),
            "dust" => new Dust(chance),
            _ => new Oscillator(m_Wave, m_Voices, m_Detune, m_Duty, m_Ratio, chance),
        };
    }

    /// <summary>On an instrument, high notes ring shorter than low ones.</summary>
    float RingOf(float hz) => m_Pitch.IsRelative ? MathF.Pow(392 / hz, .5f) : 1;

    float Hz(float t, float length, Note note)
    {
        float semitones = t < m_Bend.Seconds ? m_Bend.Semitones * (1 - t / m_Bend.Seconds) : 0, since = t - m_Vibrato.After;
        if (m_Vibrato.Semitones > 0 && since > 0)
            semitones += m_Vibrato.Semitones * Math.Min(1, since * 4) * MathF.Sin(MathF.Tau * m_Vibrato.Speed * since);
        float hz = m_Pitch.At(t, length) * note.Scale(m_Pitch);
        return semitones == 0 ? hz : hz * MathF.Pow(2, semitones / 12);
    }

    float Tremble(float t) => m_Tremble.Depth == 0 ? 1 : 1 - m_Tremble.Depth * (.5f + .5f * MathF.Sin(MathF.Tau * m_Tremble.Speed * t));
}
