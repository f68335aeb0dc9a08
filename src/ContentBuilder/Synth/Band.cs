namespace Gildrun.ContentBuilder.Synth;

/// <summary>Plays a score as people would: not quite on time, not always as loud. A loop has no seam.</summary>
public sealed class Band
{
    const float Level = -18;   // LUFS of every tune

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
        Parallel.ForEach(m_Score.Voices.Where(v => v.Notes.Count > 0), voice =>
        {
            var own = Play(voice);
            lock (mix)
            {
                mix.Add(own);
                if (voice.Room > 0) room.Add(own, voice.Room);
                if (voice.Echo > 0) echo.Add(own, voice.Echo);
            }
        });
        Desk.Echo(echo, m_Beat * m_Score.Echo.Beats, m_Score.Echo.Keep);
        Desk.Room(room, m_Score.Room.Seconds);
        float dry = Loudness.Whole(mix);
        mix.Add(echo, Loudness.Gain(Loudness.Whole(echo), dry + m_Score.Echo.Decibels));
        mix.Add(room, Loudness.Gain(Loudness.Whole(room), dry + m_Score.Room.Decibels));
        Master(mix);
        return mix;
    }

    static void Master(Tape mix)
    {
        Desk.CutRumble(mix, 32);
        Desk.Balance(mix);
        mix.Scale(Loudness.Gain(Loudness.Whole(mix), Level));
        Desk.Compress(mix, .14f, 1.8f);
        Desk.Finish(mix, Level, Loudness.Whole);
        if (!mix.Loop) mix.FadeOut(mix.Seconds - .03f, .03f);
    }

    /// <summary>A voice alone, at its level.</summary>
    public Tape Play(Voice voice)
    {
        var tape = NewTape();
        var chance = new Chance(voice.Name.Length * 131 + voice.Notes.Count);
        var played = new Dictionary<Note, Tape>();
        bool drum = voice.Kind == VoiceKind.Beat;
        float middle = (float)voice.Notes.Average(n => n.Key);
        int take = 0;
        foreach (var note in voice.Notes)
        {
            float late = note.Late + (drum ? .002f : .005f) * (1 + chance.Next());
            // players lean into high notes
            float force = note.Force * Accent(note.At) * (1 + .05f * chance.Next() + .012f * (note.Key - middle));
            float from = Swung(note.At) * m_Beat, held = Swung(note.At + note.Length) * m_Beat - from;
            float stroke = Math.Max(1, MathF.Round(force * 5)) / 5;   // few strengths, so that a stroke once played can be used again
            var key = new Note(drum ? 392 : Pitch.Hz(note.Key), MathF.Round(held * .93f, 2), stroke, take++ % 4);
            if (!played.TryGetValue(key, out var sound))
            {
                played[key] = sound = Tape.OfSeconds(voice.Instrument.Length(key.Held));
                voice.Instrument.Play(sound, 0, key);
            }
            tape.Add(sound, force / stroke, (int)((from + late) * Tape.Rate));
        }
        tape.Scale(Loudness.Gain(Loudness.Whole(tape), -22 + voice.Decibels));
        tape.Pan(new(Notation.Text(voice.Pan)));
        return tape;
    }

    /// <summary>The first beat of a bar is the strongest, what falls between the beats is lighter.</summary>
    float Accent(float at)
    {
        float inBar = at % m_Score.Bar, inPulse = at % m_Score.Pulse, inBeat = at % .5f;
        return inBar < .01f ? 1.06f : inPulse < .01f ? 1 : inBeat < .01f ? .9f : .82f;
    }

    /// <summary>With swing, the second half of a beat comes later.</summary>
    float Swung(float at)
    {
        float whole = MathF.Floor(at), part = at - whole, middle = .5f + m_Score.Swing;
        return whole + (part < .5f ? part * 2 * middle : middle + (part - .5f) * 2 * (1 - middle));
    }
}
