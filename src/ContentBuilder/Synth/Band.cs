namespace Gildrun.ContentBuilder.Synth;

/// <summary>Plays a score as people would: not quite on time, not always as loud. A loop has no seam.</summary>
public sealed class Band
{
    /// <summary>The loudness of every tune, and of a voice before its own db counts, in LUFS.</summary>
    const float Level = -18, VoiceLevel = -22;

    const int VoicesAtOnce = 6;

    readonly Score m_Score;
    readonly int m_Length;
    readonly float m_Beat;     // in seconds

    public Band(Score score)
    {
        m_Score = score;
        float seconds = score.Beats * 60 / score.Tempo;
        m_Length = (int)MathF.Round(seconds * Tape.Rate / WaveFile.BlockSamples) * WaveFile.BlockSamples;
        m_Beat = (float)m_Length / Tape.Rate / score.Beats;
    }

    Tape NewTape() => new(m_Length, !m_Score.IsOnce);

    public Tape Play()
    {
        Tape mix = NewTape(), room = NewTape(), echo = NewTape();
        foreach (var (voice, own) in PlayVoices())
        {
            mix.Add(own);
            if (voice.Room > 0) room.Add(own, voice.Room);
            if (voice.Echo > 0) echo.Add(own, voice.Echo);
        }
        Desk.Echo(echo, m_Beat * m_Score.Echo.Beats, m_Score.Echo.Keep);
        Desk.Room(room, m_Score.Room.Seconds);
        float dry = Loudness.Whole(mix);
        mix.Add(echo, Loudness.Gain(Loudness.Whole(echo), dry + m_Score.Echo.Decibels));
        mix.Add(room, Loudness.Gain(Loudness.Whole(room), dry + m_Score.Room.Decibels));
        Master(mix);
        return mix;
    }

    // A few at a time, since each is a whole tape. In the score's order, since a sum of floats depends on its order.
    IEnumerable<(Voice Voice, Tape Tape)> PlayVoices() => m_Score.Voices
        .Where(voice => voice.Notes.Count > 0)
        .Chunk(VoicesAtOnce)
        .SelectMany(voices => voices.AsParallel().AsOrdered().Select(voice => (voice, Play(voice))));

    static void Master(Tape mix)
    {
        Desk.CutRumble(mix, 32);
        Desk.Balance(mix);
        mix.Scale(Loudness.Gain(Loudness.Whole(mix), Level));
        Desk.Compress(mix, 0.14f, 1.8f);
        Desk.Finish(mix, Level, Loudness.Whole);
        if (!mix.Loop) mix.FadeOut(mix.Seconds - 0.03f, 0.03f);
    }

    /// <summary>A voice alone, at its level.</summary>
    Tape Play(Voice voice)
    {
        var tape = NewTape();
        var chance = new Chance(voice.Name.Length * 131 + voice.Notes.Count);
        Dictionary<Note, Tape> played = [];
        float middleKey = (float)voice.Notes.Average(note => note.Key);
        foreach (var (index, note) in voice.Notes.Index())
        {
            float late = note.Late + (voice.Kind == VoiceKind.Beat ? 0.002f : 0.005f) * (1 + chance.Next());
            // Players lean into high notes.
            float force = note.Force * Accent(note.At) * (1 + 0.05f * chance.Next() + 0.012f * (note.Key - middleKey));
            var stroke = StrokeOf(voice, note, force, index);
            if (!played.TryGetValue(stroke, out var sound)) played[stroke] = sound = voice.Instrument.Record(stroke);
            tape.Add(sound, force / stroke.Force, (int)((SecondsAt(note.At) + late) * Tape.Rate));
        }
        tape.Scale(Loudness.Gain(Loudness.Whole(tape), VoiceLevel + voice.Decibels));
        tape.Pan(new Ramp(Notation.Text(voice.Pan)));
        return tape;
    }

    /// <summary>There are few strengths, lengths and takes, so that a stroke once played can be used again.</summary>
    Note StrokeOf(Voice voice, ScoreNote note, float force, int index)
    {
        const int Strengths = 5, Takes = 4;
        float hz = voice.Kind == VoiceKind.Beat ? Pitch.Middle : Pitch.Hz(note.Key);
        float held = SecondsAt(note.At + note.Length) - SecondsAt(note.At);
        return new Note(hz, MathF.Round(held * 0.93f, 2), Math.Max(1, MathF.Round(force * Strengths)) / Strengths, index % Takes);
    }

    float SecondsAt(float beat) => Swung(beat) * m_Beat;

    /// <summary>The first beat of a bar is the strongest, what falls between the beats is lighter.</summary>
    float Accent(float at)
    {
        float inBar = at % m_Score.Bar;
        float inPulse = at % m_Score.Pulse;
        float inBeat = at % 0.5f;
        return inBar < 0.01f ? 1.06f : inPulse < 0.01f ? 1 : inBeat < 0.01f ? 0.9f : 0.82f;
    }

    /// <summary>With swing, the second half of a beat comes later.</summary>
    float Swung(float at)
    {
        float whole = MathF.Floor(at);
        float part = at - whole;
        float middle = 0.5f + m_Score.Swing;
        return whole + (part < 0.5f ? part * 2 * middle : middle + (part - 0.5f) * 2 * (1 - middle));
    }
}
