/*
 * Reads sound effects from text and renders them to tape. Load starts an effect at each unindented
 * line that is not a group, and the indented lines below it become its phrases. Play lays those
 * phrases on one tape, blends in echo and room, then compresses, trims and levels the result.
 * Faults renders the first take and measures it against Level and the longest time allowed.
 */
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>A sound effect: phrases laid over each other, at a loudness that its group sets. It may have several takes.</summary>
public sealed class Effect
{
    // In LUFS.
    const float UsualLevel = -20, CompressedLevel = -14, Tolerance = 1;

    const float MostSeconds = 5;
    const int Echoes = 5;

    readonly List<Phrase> m_Phrases = [];
    float[] m_Tune = [0];
    float m_Drift = 0.25f;
    (float Share, float Seconds) m_Room;
    (float Share, float Seconds) m_Echo;

    /// <summary>SLOT CLIP [name=value...]</summary>
    Effect(TextLine head, float level)
    {
        Head = head;
        Slot = head.Words[0];
        Clip = head.Words[1];
        Level = level;
        // Level has to be set before this loop, since "db" adds to it.
        foreach (var (key, value) in head.Words.Skip(2).Select(Notation.Setting)) Set(key, Notation.Numbers(value));
    }

    public TextLine Head { get; }
    public string Slot { get; }
    public string Clip { get; }

    /// <summary>How loud its loudest moment is, in LUFS.</summary>
    public float Level { get; private set; }

    public int Takes { get; private set; } = 1;

    /// <summary>The texts of its phrases.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>Reads a file of effects. "group NAME loudness" counts for all that follow.</summary>
    public static List<Effect> Load(string file, Orchestra orchestra)
    {
        List<Effect> effects = [];
        float level = UsualLevel;
        Notation.Read(file, line =>
        {
            // A phrase belongs to the effect begun last, so an indented line before any effect
            // throws.
            if (line.IsIndented) effects[^1].Add(line, orchestra);
            else if (line.Words[0] == "group") level = Notation.Number(line.Words[2]);
            else effects.Add(new Effect(line, level));
        });
        return effects;
    }

    public Tape Play(int take)
    {
        // Take 0 is played as written. The others stray by up to m_Drift semitones, seeded so that
        // a take strays alike in every build.
        float drift = take == 0 ? 0 : m_Drift * new Chance(take * 31 + Slot.Length).Next();
        // Semitones become a factor: with tune=0,3 and no drift, take 1 gets 2^(3/12), about 1.19.
        float pitch = MathF.Pow(2, (m_Tune[take % m_Tune.Length] + drift) / 12);
        float dry = m_Phrases.Max(phrase => phrase.End);
        // The tape must be long enough for the tails of echo and room; what stays silent is
        // trimmed below.
        var tape = Tape.OfSeconds(dry + (m_Room.Share > 0 ? m_Room.Seconds : 0) + m_Echo.Seconds * Echoes + 0.05f);
        foreach (var phrase in m_Phrases) phrase.Play(tape, pitch, take);

        if (m_Echo.Share > 0) Blend(tape, m_Echo.Share, wet => Desk.Echo(wet, m_Echo.Seconds, keep: 0.5f));
        if (m_Room.Share > 0) Blend(tape, m_Room.Share, wet => Desk.Room(wet, m_Room.Seconds));
        // Every effect enters the compressor equally loud, so that its threshold and that of Trim
        // mean the same in quiet and loud groups. Only Finish brings in Level.
        tape.Scale(Loudness.Gain(Loudness.Loudest(tape), CompressedLevel));
        Desk.Compress(tape, threshold: 0.3f, ratio: 2);
        tape.Trim(threshold: 0.0012f);
        Desk.Finish(tape, Level, Loudness.Loudest);
        return tape;
    }

    /// <summary>Too soft or too loud for its group, which happens when a sound is all peak and no body; or too long.</summary>
    public IEnumerable<string> Faults()
    {
        var tape = Play(take: 0);
        float loudness = Loudness.Loudest(tape);
        // Finish limits peaks after it scales, which can leave a peaky sound below Level.
        if (MathF.Abs(loudness - Level) > Tolerance) yield return $"{Head.Where}: {Slot} has {loudness:0.0} LUFS instead of {Level:0.0}";
        if (tape.Seconds > MostSeconds) yield return $"{Head.Where}: {Slot} lasts {tape.Seconds:0.0} s";
    }

    static void Blend(Tape tape, float share, Action<Tape> effect)
    {
        var wet = new Tape(tape.Length);
        wet.Add(tape);
        effect(wet);
        // The wet copy is first matched to the dry sound's loudness, so a share of 0.5 lies about
        // 6 dB below it, however much the effect itself swallows.
        tape.Add(wet, share * Loudness.Gain(Loudness.Loudest(wet), Loudness.Loudest(tape)));
    }

    void Set(string key, float[] numbers)
    {
        switch (key)
        {
            case "takes": Takes = (int)numbers[0]; break;
            case "drift": m_Drift = numbers[0]; break;
            // Overwrites drift and takes, so those settings count only when they come after tune.
            case "tune": (m_Tune, m_Drift, Takes) = (numbers, 0, numbers.Length); break;
            case "room": m_Room = (numbers[0], numbers[1]); break;
            case "echo": m_Echo = (numbers[0], numbers[1]); break;
            case "db": Level += numbers[0]; break;
            default: throw new FormatException($"unknown setting \"{key}\"");
        }
    }

    void Add(TextLine line, Orchestra orchestra)
    {
        m_Phrases.Add(new Phrase(line.Words, orchestra));
        Lines.Add(line.Text);
    }
}
