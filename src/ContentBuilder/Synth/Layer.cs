/*
 * Turns one line of text into a sound and mixes its notes onto a tape. The constructor chooses the
 * source by the first word and reads the others as settings. Each note then passes through Play
 * and Sound, where a loop over short blocks lets Fill run the source and its filters and Shape set
 * drive and level. The gain comes from a trial note sent down that same path, so the first note
 * played costs an extra rendering. Random detail is seeded from the text and the note's take.
 */
namespace Gildrun.ContentBuilder.Synth;

/// <summary>One source with its filters and its loudness over time, read from a line of text.</summary>
public sealed class Layer
{
    /// <summary>The samples between two looks at what moves.</summary>
    const int Block = 16;

    /// <summary>The loudness of a layer before its own db counts, in LUFS.</summary>
    const float Level = -20;

    readonly string m_Source;
    readonly LayerSettings m_Settings;
    readonly Mode[]? m_Modes;
    readonly Wave m_Wave;
    readonly Envelope m_Loudness;
    readonly Ramp m_Pitch;
    readonly int m_Seed;
    readonly Lazy<float> m_Gain;

    public Layer(string text, IReadOnlyDictionary<string, Mode[]> bodies)
    {
        string[] words = Notation.Words(text);
        m_Source = words[0];
        m_Settings = new LayerSettings(words.Skip(1));
        // Null here means that nothing is struck or plucked, which later decides the default
        // envelope and the source. The two built-in names are matched first, so a body in the
        // dictionary called "string" or "sheet" is not reached.
        m_Modes = m_Source switch
        {
            "string" => Body.String(m_Settings.PluckedAt, m_Settings.Damping),
            "sheet" => Body.Sheet(),
            _ => bodies.GetValueOrDefault(m_Source),
        };
        // A misspelt body also counts as a wave here, so it ends in the exception below unless a
        // wave has that name.
        bool isWave = m_Modes is null && m_Source is not ("noise" or "dust");
        if (isWave && !Enum.TryParse(m_Source, ignoreCase: true, out m_Wave))
            throw new FormatException($"nothing makes the sound \"{m_Source}\"");

        float ring = m_Settings.Ring;
        // Without env, a body's envelope grows with its ring: ring=2 gives Envelope(0, 1.8, 0.6).
        m_Loudness = m_Settings.Loudness ?? (m_Modes is null ? new Envelope(0, 0, 0.3f) : new Envelope(0, ring * 0.9f, ring * 0.3f));
        // Noise follows no note: without a pitch of its own it is as fine as can be.
        m_Pitch = m_Source == "noise" && m_Settings.Pitch.IsRelative ? new Ramp($"{Tape.Rate}") : m_Settings.Pitch;
        // .NET's own string hash changes with every process, so the seed is added up from the
        // letters: "ab" gives 97 * 31 + 98 = 3105 in each run.
        m_Seed = text.Aggregate(0, (seed, letter) => seed * 31 + letter);
        m_Gain = new Lazy<float>(MeasureGain);
    }

    public float Length(float held) => m_Settings.Late + m_Loudness.Length(held);

    /// <summary>Plays a note. Every layer is equally loud to the ear before its own db counts, whatever it is made of.</summary>
    public void Play(Tape to, float at, Note note) => Play(to, at, note, m_Gain.Value);

    /// <summary>
    /// Calls the Play that takes a gain, because the public one would ask m_Gain for its value
    /// while that is still being worked out, and Lazy throws on this. A trial measured at -14 with
    /// db=0 needs -6 dB, a factor of about 0.5; a silent one gets 1.
    /// </summary>
    float MeasureGain()
    {
        var note = new Note(Pitch.Middle, Held: 0.4f);
        var trial = Tape.OfSeconds(Length(note.Held) + 0.05f);
        Play(trial, 0, note, gain: 1);
        return Loudness.Gain(Loudness.Loudest(trial), Level + m_Settings.Decibels);
    }

    /// <summary>A wide layer is played twice, a little different on either side.</summary>
    void Play(Tape to, float at, Note note, float gain)
    {
        int seed = m_Seed + note.Take * 7919;
        if (m_Settings.Wide == 0)
        {
            Sound(to, at, note, gain, place: 0, new Chance(seed));
            return;
        }
        // The two sides add up on the tape, so each gets less than the full gain. The trial note
        // is doubled in the same way, so the measured gain already accounts for it.
        Sound(to, at, note, gain * 0.75f, -m_Settings.Wide, new Chance(seed + 1));
        Sound(to, at, note, gain * 0.75f, m_Settings.Wide, new Chance(seed + 2));
    }

    void Sound(Tape to, float at, Note note, float gain, float place, Chance chance)
    {
        float length = m_Loudness.Length(note.Held);
        int start = (int)((at + m_Settings.Late) * Tape.Rate);
        var source = SourceOf(note, HzAt(0, length, note), chance);
        // Built anew for every sounding, in the order of the settings: Fill pairs filters[i] with
        // Settings.Filters[i].
        Filter[] filters = [.. m_Settings.Filters.Select(filter => new Filter(filter.Pass, m_Settings.Resonance))];
        var (left, right) = Tape.Sides(place);
        float loudness = m_Loudness.At(0, note.Held);
        Span<float> block = stackalloc float[Block];
        // Only whole blocks are written, so a length of 100 samples takes 7 blocks and fills 112.
        for (int done = 0; done < (int)(length * Tape.Rate); done += Block)
        {
            float time = (float)done / Tape.Rate;
            // Loudness is looked up at the end of the block and carried over as the start of the
            // next, so the level has no steps between blocks.
            float next = m_Loudness.At(time + (float)Block / Tape.Rate, note.Held);
            Fill(block, source, filters, note, time, length);
            Shape(block, gain * note.Force * TrembleAt(time), loudness, next);
            for (int i = 0; i < Block; i++) to.Add(start + done + i, block[i] * left, block[i] * right);
            loudness = next;
        }
    }

    /// <summary>A stronger stroke sounds brighter.</summary>
    void Fill(Span<float> block, ISource source, Filter[] filters, Note note, float time, float length)
    {
        float brightness = 0.5f + 0.5f * note.Force;
        // Must be set before the source fills the block, since the oscillator reads Shake for each
        // sample.
        if (source is Oscillator oscillator) oscillator.Shake = m_Settings.Shake.Depth.At(time, length) * brightness;
        source.Fill(block, HzAt(time, length, note));
        for (int i = 0; i < filters.Length; i++)
        {
            var edge = m_Settings.Filters[i].Edge;
            filters[i].Run(block, edge.At(time, length) * note.Scale(edge) * brightness);
        }
    }

    /// <summary>Distorts a block, and leads it from one loudness to the next.</summary>
    void Shape(Span<float> block, float strength, float from, float to)
    {
        float drive = m_Settings.Drive;
        for (int i = 0; i < Block; i++)
        {
            // Tanh keeps the sample within -1 and 1, and comes before strength so that gain and
            // force don't change the amount of distortion. Without drive it is skipped, as it
            // would bend the wave even at a factor of 1.
            float sample = drive > 0 ? MathF.Tanh(block[i] * (1 + drive)) : block[i];
            block[i] = sample * (strength * (from + (to - from) * i / Block));
        }
    }

    ISource SourceOf(Note note, float hz, Chance chance) => m_Source switch
    {
        _ when m_Modes is not null => new Body(m_Modes, hz, RingOf(hz), HardnessOf(note), chance),
        "noise" => new Noise(chance),
        "dust" => new Dust(chance),
        _ => new Oscillator(m_Wave, m_Settings.Voices.Count, m_Settings.Voices.Detune, m_Settings.Duty, m_Settings.Shake.Ratio, chance),
    };

    /// <summary>On an instrument, high notes ring shorter than low ones.</summary>
    float RingOf(float hz) => m_Settings.Ring * (m_Pitch.IsRelative ? MathF.Pow(Pitch.Middle / hz, 0.5f) : 1);

    float HardnessOf(Note note) => Math.Clamp(m_Settings.Hardness + (note.Force - 1) * 0.5f, 0, 1);

    float HzAt(float time, float length, Note note)
    {
        var bend = m_Settings.Bend;
        var vibrato = m_Settings.Vibrato;
        // The bend starts at its full interval and shrinks evenly to none: bend=-12,0.1 is 6
        // semitones low after 0.05 s. With zero seconds the condition is false, so nothing is
        // divided by zero.
        float semitones = time < bend.Seconds ? bend.Semitones * (1 - time / bend.Seconds) : 0;
        float since = time - vibrato.After;
        if (vibrato.Semitones > 0 && since > 0)
            semitones += vibrato.Semitones * Math.Min(1, since * 4) * MathF.Sin(MathF.Tau * vibrato.Speed * since);

        float hz = m_Pitch.At(time, length) * note.Scale(m_Pitch);
        return semitones == 0 ? hz : hz * MathF.Pow(2, semitones / 12);
    }

    float TrembleAt(float time)
    {
        var (depth, speed) = m_Settings.Tremble;
        // Swings between 1 - depth and 1, so tremble only ever takes loudness away when depth is
        // from 0 to 1.
        return depth == 0 ? 1 : 1 - depth * (0.5f + 0.5f * MathF.Sin(MathF.Tau * speed * time));
    }
}
