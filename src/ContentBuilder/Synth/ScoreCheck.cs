namespace Gildrun.ContentBuilder.Synth;

/// <summary>Reads a tune as a strict teacher would: ranges, strong beats, clashes, voices that run in parallel.</summary>
public static class ScoreCheck
{
    public static IEnumerable<string> Faults(Score score)
    {
        var tuned = score.Voices.Where(v => v.Kind != VoiceKind.Beat).ToList();
        var melodies = tuned.Where(v => v.Kind == VoiceKind.Melody && v.Notes.Count > 0).ToList();
        return tuned.SelectMany(v => OutOfRange(score, v))
            .Concat(melodies.SelectMany(v => Foreign(score, v)))
            .Concat(Clashes(score, tuned))
            .Concat(melodies.SelectMany((a, i) => melodies.Skip(i + 1).SelectMany(b => Parallels(score, a, b))));
    }

    static IEnumerable<string> OutOfRange(Score score, Voice voice) =>
        from n in voice.Notes
        where n.Key < voice.Instrument.Range.Low || n.Key > voice.Instrument.Range.High
        select $"{Place(score, n.At)}: {voice.Name} cannot play {Pitch.Name(n.Key)}";

    /// <summary>A note on a strong beat belongs to the chord, or the next one steps into it.</summary>
    static IEnumerable<string> Foreign(Score score, Voice voice)
    {
        var notes = voice.Notes.OrderBy(n => n.At).ThenByDescending(n => n.Key).ToList();
        for (int i = 0; i < notes.Count; i++)
        {
            var n = notes[i];
            bool strong = n.At % score.Pulse < .01f || n.Length >= 1.5f;
            if (!strong || score.Harmony.At(n.At).Has(n.Key)) continue;
            var next = notes.Skip(i + 1).FirstOrDefault(m => m.At > n.At + .01f);
            bool resolves = next.Length > 0 && next.At - n.At - n.Length < .3f && Math.Abs(next.Key - n.Key) is 1 or 2
                && score.Harmony.At(next.At).Has(next.Key);
            if (!resolves)
                yield return $"{Place(score, n.At)}: {voice.Name} has {Pitch.Name(n.Key)} "
                    + $"over {score.Harmony.At(n.At).Name} and leaves it standing";
        }
    }

    /// <summary>Two voices a half-tone apart for longer than an eighth, when the chord does not ask for it.</summary>
    static IEnumerable<string> Clashes(Score score, List<Voice> voices)
    {
        var all = voices.SelectMany(v => v.Notes.Select(n => (Voice: v, Note: n))).OrderBy(x => x.Note.At).ToList();
        for (int i = 0; i < all.Count; i++)
            for (int k = i + 1; k < all.Count && all[k].Note.At < all[i].Note.At + all[i].Note.Length - .01f; k++)
            {
                var (a, b) = (all[i].Note, all[k].Note);
                float together = Math.Min(a.At + a.Length, b.At + b.Length) - b.At;
                if (together <= .51f || Math.Abs(a.Key - b.Key) is not (1 or 13)) continue;
                var chord = score.Harmony.At(b.At);
                if (!chord.Has(a.Key) || !chord.Has(b.Key))
                    yield return $"{Place(score, b.At)}: {all[i].Voice.Name} {Pitch.Name(a.Key)} "
                        + $"rubs against {all[k].Voice.Name} {Pitch.Name(b.Key)} over {chord.Name}";
            }
    }

    /// <summary>Two melodies that move in fifths or octaves stop being two. Where one doubles the other on purpose, that is fine.</summary>
    static IEnumerable<string> Parallels(Score score, Voice a, Voice b)
    {
        var together = from x in a.Notes
                       from y in b.Notes
                       where MathF.Abs(y.At - x.At) < .01f
                       orderby x.At
                       select (x.At,
            High: x.Key, Apart: x.Key - y.Key);
        foreach (var part in together.GroupBy(p => score.Places.FindLastIndex(place => place.At <= p.At + .01f)))
        {
            var pairs = part.ToList();
            if (pairs.Count(p => p.Apart % 12 == 0) > pairs.Count * .7f) continue;
            for (int i = 1; i < pairs.Count; i++)
            {
                var (before, now) = (pairs[i - 1], pairs[i]);
                if (now.At - before.At <= score.Bar && now.High != before.High && now.Apart == before.Apart
                    && Math.Abs(now.Apart) % 12 is 0 or 7)
                    yield return $"{Place(score, now.At)}: {a.Name} and {b.Name} run in parallel";
            }
        }
    }

    static string Place(Score score, float at)
    {
        var (part, start) = score.Places.Last(p => p.At <= at + .01f);
        return $"{score.Name} {part} bar {(int)((at - start + .01f) / score.Bar) + 1} beat {(at - start) % score.Bar + 1:0.##}";
    }
}
