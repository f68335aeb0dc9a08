namespace Gildrun.ContentBuilder.Synth;

/// <summary>A sound effect: phrases laid over each other, at a loudness that its group sets. It may have several takes.</summary>
public sealed class Effect
{
    public string Slot { get; }
    public string Clip { get; }
    public string Group { get; }
    public float Loudness { get; }
    public int Takes { get; } = 1;
    public List<string> Lines { get; } = [];

    readonly float m_Drift = .25f, m_Room, m_RoomTime = .5f, m_Echo, m_EchoTime;
    readonly float[] m_Tune = [0];

    public Effect(string header, string group, float loudness)
    {
        var words = Notation.Words(header);
        (Slot, Clip, Group, Loudness) = (words[0], words[1], group, loudness);
        foreach (var word in words.Skip(2))
        {
            var (key, value) = Notation.Setting(word);
            var n = Notation.Numbers(value);
            switch (key)
            {
                case "takes": Takes = (int)n[0]; break;
                case "drift": m_Drift = n[0]; break;
                case "tune": (m_Tune, m_Drift, Takes) = (n, 0, n.Length); break;
                case "room": (m_Room, m_RoomTime) = (n[0], n[1]); break;
                case "echo": (m_Echo, m_EchoTime) = (n[0], n[1]); break;
                case "db": Loudness += n[0]; break;
                default: throw new FormatException($"unknown setting \"{word}\"");
            }
        }
    }

    /// <summary>Reads a file of effects. "group NAME loudness" counts for all that follow.</summary>
    public static List<Effect> Load(string file, Orchestra orchestra)
    {
        var effects = new List<Effect>();
        string group = "";
        float loudness = -20;
        Notation.Read(file, (line, indented) =>
        {
            if (indented) effects[^1].Add(line, orchestra);
            else if (line.StartsWith("group ")) (group, loudness) = (line.Split(' ')[1], Notation.Number(line.Split(' ')[2]));
            else effects.Add(new(line, group, loudness));
        });
        return effects;
    }

    void Add(string line, Orchestra orchestra)
    {
        _ = new Phrase(line, orchestra);   // a mistake is found now, while its line is known
        Lines.Add(line);
    }

    public Tape Play(Orchestra orchestra, int take)
    {
        float semitones = m_Tune[take % m_Tune.Length] + (take == 0 ? 0 : m_Drift * new Chance(take * 31 + Slot.Length).Next());
        var phrases = Lines.Select(l => new Phrase(l, orchestra)).ToList();
        var tape = Tape.OfSeconds(phrases.Max(p => p.End) + (m_Room > 0 ? m_RoomTime : 0) + m_EchoTime * 5 + .05f);
        foreach (var phrase in phrases) phrase.Play(tape, MathF.Pow(2, semitones / 12), take);
        if (m_Echo > 0) Blend(tape, m_Echo, t => Desk.Echo(t, m_EchoTime, .5f));
        if (m_Room > 0) Blend(tape, m_Room, t => Desk.Room(t, m_RoomTime));
        tape.Scale(Synth.Loudness.Gain(Synth.Loudness.Loudest(tape), -14));
        Desk.Compress(tape, .3f, 2);
        tape.Trim(.0012f);
        Desk.Finish(tape, Loudness, Synth.Loudness.Loudest);
        return tape;
    }

    /// <summary>Too soft or too loud for its group, which happens when a sound is all peak and no body; or slow to start.</summary>
    public IEnumerable<string> Faults(Orchestra orchestra)
    {
        var tape = Play(orchestra, 0);
        float loudness = Synth.Loudness.Loudest(tape);
        if (MathF.Abs(loudness - Loudness) > 1) yield return $"{Slot}: {loudness:0.0} LUFS instead of {Loudness:0.0}";
        if (tape.Seconds > 5) yield return $"{Slot}: lasts {tape.Seconds:0.0} s";
    }

    static void Blend(Tape tape, float amount, Action<Tape> effect)
    {
        var wet = new Tape(tape.Length);
        wet.Add(tape);
        effect(wet);
        tape.Add(wet, amount * Synth.Loudness.Gain(Synth.Loudness.Loudest(wet), Synth.Loudness.Loudest(tape)));
    }
}
