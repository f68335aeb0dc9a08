/*
 * Checks a finished score by arithmetic on its notes and yields a sentence for each objection.
 * Faults chains four lazy checks: range and clashes over the voices that are not beats, foreign
 * notes and parallels over the melodies that have notes. Positions and lengths are in beats, keys
 * in semitones, and comparisons of positions leave 0.01 beat for float rounding. Place turns a
 * position into the part, bar and beat that open a sentence.
 */
namespace Gildrun.ContentBuilder.Synth;

/// <summary>Reads a tune as a strict teacher would: ranges, strong beats, clashes, voices that run in parallel.</summary>
public static class ScoreCheck
{
    public static IEnumerable<string> Faults(Score score)
    {
        var tuned = score.Voices.Where(voice => voice.Kind != VoiceKind.Beat).ToList();
        var melodies = tuned.Where(voice => voice.Kind == VoiceKind.Melody && voice.Notes.Count > 0).ToList();
        return tuned.SelectMany(voice => OutOfRange(score, voice))
            .Concat(melodies.SelectMany(voice => Foreign(score, voice)))
            .Concat(Clashes(score, tuned))
            .Concat(melodies.SelectMany((a, i) => melodies.Skip(i + 1).SelectMany(voice => Parallels(score, a, voice))));
    }

    static IEnumerable<string> OutOfRange(Score score, Voice voice) =>
        from note in voice.Notes
        where note.Key < voice.Instrument.Range.Low || note.Key > voice.Instrument.Range.High
        select $"{Place(score, note.At)}: {voice.Name} cannot play {Pitch.Name(note.Key)}";

    /// <summary>A note on a strong beat belongs to the chord, or the next one steps into it.</summary>
    static IEnumerable<string> Foreign(Score score, Voice voice)
    {
        // Of notes that start together the highest comes first, so the search for the next note
        // below lands on the top one.
        var notes = voice.Notes.OrderBy(note => note.At).ThenByDescending(note => note.Key).ToList();
        for (int i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            // With a pulse of 2, notes at 0, 2 and 4 are strong; one of 1.5 beats or more counts
            // wherever it starts.
            bool strong = note.At % score.Pulse < 0.01f || note.Length >= 1.5f;
            if (!strong || score.Harmony.At(note.At).Has(note.Key)) continue;
            var next = notes.Skip(i + 1).FirstOrDefault(other => other.At > note.At + 0.01f);
            // With nothing after it, next is the default note of length 0, so a foreign last note
            // cannot resolve. A note at 2 of length 1 needs its neighbour to start before 3.3.
            bool resolves = next.Length > 0 && next.At - note.At - note.Length < 0.3f && Math.Abs(next.Key - note.Key) is 1 or 2
                && score.Harmony.At(next.At).Has(next.Key);
            if (!resolves)
                yield return $"{Place(score, note.At)}: {voice.Name} has {Pitch.Name(note.Key)} "
                    + $"over {score.Harmony.At(note.At).Name} and leaves it standing";
        }
    }

    /// <summary>Two voices a half-tone apart for longer than an eighth, when the chord does not ask for it.</summary>
    static IEnumerable<string> Clashes(Score score, List<Voice> voices)
    {
        var all = voices.SelectMany(voice => voice.Notes.Select(note => (Voice: voice, Note: note))).OrderBy(x => x.Note.At).ToList();
        for (int i = 0; i < all.Count; i++)
            for (int k = i + 1; k < all.Count && all[k].Note.At < all[i].Note.At + all[i].Note.Length - 0.01f; k++)
            {
                var a = all[i].Note;
                var b = all[k].Note;
                // Sorting makes b start no earlier than a, so they overlap from b's start to the
                // earlier end: 0 to 2 against 1 to 1.5 gives 0.5, which is let pass.
                float together = Math.Min(a.At + a.Length, b.At + b.Length) - b.At;
                if (together <= 0.51f || Math.Abs(a.Key - b.Key) is not (1 or 13)) continue;
                var chord = score.Harmony.At(b.At);
                if (!chord.Has(a.Key) || !chord.Has(b.Key))
                    yield return $"{Place(score, b.At)}: {all[i].Voice.Name} {Pitch.Name(a.Key)} "
                        + $"rubs against {all[k].Voice.Name} {Pitch.Name(b.Key)} over {chord.Name}";
            }
    }

    /// <summary>Two melodies that move in fifths or octaves stop being two. Where one doubles the other on purpose, that is fine.</summary>
    static IEnumerable<string> Parallels(Score score, Voice first, Voice second)
    {
        var together =
            from upper in first.Notes
            from lower in second.Notes
            where MathF.Abs(lower.At - upper.At) < 0.01f
            orderby upper.At
            select (upper.At, High: upper.Key, Apart: upper.Key - lower.Key);
        // Grouped by the part being played, so the last pair of one part is not compared with the
        // first of the next.
        foreach (var part in together.GroupBy(pair => score.Places.FindLastIndex(place => place.At <= pair.At + 0.01f)))
        {
            var pairs = part.ToList();
            // Above 70 percent unisons and octaves, the part counts as doubling: 8 pairs of 10
            // skip it, 7 do not.
            if (pairs.Count(pair => pair.Apart % 12 == 0) > pairs.Count * 0.7f) continue;
            for (int i = 1; i < pairs.Count; i++)
            {
                var before = pairs[i - 1];
                var now = pairs[i];
                // An equal distance with a changed upper key means both moved alike: 67 over 60,
                // then 69 over 62, keeps 7 and is reported.
                if (now.At - before.At <= score.Bar && now.High != before.High && now.Apart == before.Apart
                    && Math.Abs(now.Apart) % 12 is 0 or 7)
                    yield return $"{Place(score, now.At)}: {first.Name} and {second.Name} run in parallel";
            }
        }
    }

    static string Place(Score score, float at)
    {
        // Needs a part that starts at or before the note, or Last throws. With bars of 4 and a
        // part from 16, position 21.5 is bar 2 beat 2.5.
        var (part, start) = score.Places.Last(pair => pair.At <= at + 0.01f);
        return $"{score.Name} {part} bar {(int)((at - start + 0.01f) / score.Bar) + 1} beat {(at - start) % score.Bar + 1:0.##}";
    }
}
