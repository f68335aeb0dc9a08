using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>Writes out, note by note, what a voice plays in a part of so many bars that begins at a beat.</summary>
sealed class Copyist(Score score, Voice voice, float start, int bars)
{
    const float AccentForce = 1.25f;
    const float GhostForce = 0.45f;

    float m_Force = 1;

    public void Write(TextLine[] lines)
    {
        (TextLine Line, string Text)[] texts = [.. lines.Select(line => (line, line.Read(() => MusicOf(line))))];
        if (voice.Kind == VoiceKind.Melody) WriteMelody(texts);
        else WriteFigures(texts);
    }

    /// <summary>"x.x.*3" is the same bar three times.</summary>
    static IEnumerable<string> Repeated(string bar) =>
        bar.Split('*') is [var signs, var times] ? Enumerable.Repeat(signs, int.Parse(times)) : [bar];

    /// <summary>What follows the voice's name and its level: "@-4" plays the part 4 dB softer.</summary>
    string MusicOf(TextLine line)
    {
        if (line.Words[1] is not ['@', .. var decibels]) return string.Join(' ', line.Words[1..]);

        m_Force = MathF.Pow(10, Notation.Number(decibels) / 20);
        return string.Join(' ', line.Words[2..]);
    }

    void WriteMelody((TextLine Line, string Text)[] texts)
    {
        var melody = new Melody(score.Key, score.Bar, bars);
        foreach (var (line, text) in texts) line.Do(() => melody.Read(text));
        voice.Notes.AddRange(melody.Notes.Select(note => note with { At = note.At + start, Force = note.Force * m_Force }));
    }

    /// <summary>Fewer bars than the part has begin again.</summary>
    void WriteFigures((TextLine Line, string Text)[] texts)
    {
        List<(TextLine Line, string Signs)> written = [];
        foreach (var (line, text) in texts)
            line.Do(() => written.AddRange(ScorePart.BarsIn(text).SelectMany(Repeated).Select(signs => (line, signs))));

        for (int bar = 0; bar < bars; bar++)
        {
            var (line, signs) = written[bar % written.Count];
            line.Do(() => WriteBar(signs, start + bar * score.Bar));
        }
    }

    /// <summary>One bar of signs, evenly spaced. What is held is struck anew when the chord changes under it.</summary>
    void WriteBar(string signs, float barStart)
    {
        float step = score.Bar / signs.Length;
        foreach (var (index, sign) in signs.Index())
        {
            if (sign is '.' or '-') continue;

            int held = 1 + signs.Skip(index + 1).TakeWhile(next => next == '-').Count();
            foreach (var (at, length) in score.Harmony.Stretches(barStart + index * step, held * step)) Strike(sign, at, length);
        }
    }

    void Strike(char sign, float at, float length)
    {
        float force = m_Force * (sign == 'X' ? AccentForce : sign == 'o' && voice.Kind == VoiceKind.Beat ? GhostForce : 1);
        int[] keys = KeysOf(sign, at);
        // The hand goes down on the beat and up between.
        bool upwards = at % 1 > 0.01f;
        foreach (var (index, key) in keys.Index())
            voice.Notes.Add(new ScoreNote(at, length, key, force, voice.Strum * (upwards ? keys.Length - 1 - index : index)));
    }

    int[] KeysOf(char sign, float at) => sign switch
    {
        _ when voice.Kind == VoiceKind.Beat => [0],
        'x' or 'X' => score.Harmony.At(at).From(voice.Lowest),
        'n' => [LeadingNote(at)],
        >= '0' and <= '9' => [score.Harmony.At(at).Tone(sign - '1', voice.Lowest)],
        _ => [score.Harmony.At(at).Degree(sign, voice.Lowest)],
    };

    /// <summary>Leads into the next chord from a half-tone below.</summary>
    int LeadingNote(float at)
    {
        int root = score.Harmony.After(at).Degree('r', voice.Lowest);
        return root > voice.Lowest ? root - 1 : root + 11;
    }
}
