namespace Gildrun.ContentBuilder.Synth;

/// <summary>One line of an effect: an instrument or a source of its own, with the notes that it plays and its place.</summary>
sealed class Phrase
{
    readonly Instrument m_Instrument;
    readonly float[] m_Notes = [];
    readonly float m_At, m_Step, m_Held = .1f, m_Decibels, m_Swell = 1;
    readonly float m_Every, m_Fade = 1, m_Quicken = 1, m_Wild, m_Cut;
    readonly int m_Times = 1;
    readonly Ramp? m_Pan;

    public Phrase(string line, Orchestra orchestra)
    {
        var rest = new List<string>();
        var words = Notation.Words(line);
        bool named = orchestra.Has(words[0]);
        foreach (var word in words.Skip(1))
        {
            var (key, value) = Notation.Setting(word);
            var parts = value.Split(',');
            switch (key)
            {
                case "at": m_At = Notation.Number(value); break;
                case "db": m_Decibels = Notation.Number(value); break;
                case "pan": m_Pan = new(value); break;
                case "notes": m_Notes = parts.Select(Pitch.Parse).ToArray(); break;
                case "step": m_Step = Notation.Number(value); break;
                case "held": m_Held = Notation.Number(value); break;
                case "swell": m_Swell = Notation.Number(value); break;
                case "wild": m_Wild = Notation.Number(value); break;
                case "cut": m_Cut = Notation.Number(value); break;
                case "again":
                    (m_Times, m_Every, m_Fade) = (int.Parse(parts[0]), Notation.Number(parts[1]), Notation.Number(parts[2]));
                    if (parts.Length > 3) m_Quicken = Notation.Number(parts[3]);
                    break;
                default: rest.Add(word); break;
            }
        }
        m_Instrument = named ? orchestra[words[0]] : orchestra.Single(words[0] + " " + string.Join(' ', rest));
        if (named && rest.Count > 0) throw new FormatException($"an instrument has no setting \"{rest[0]}\"");
        if (m_Notes.Length == 0) m_Notes = [440];
    }

    float Again => m_Quicken == 1 ? m_Every * (m_Times - 1) : m_Every * (1 - MathF.Pow(m_Quicken, m_Times - 1)) / (1 - m_Quicken);

    float Last => m_At + m_Step * (m_Notes.Length - 1) + Again;

    public float End => Last + (m_Cut > 0 ? 2 * m_Cut : m_Instrument.Length(m_Held));

    public void Play(Tape to, float pitch, int take)
    {
        var own = Tape.OfSeconds(End + .05f);
        var chance = new Chance(take + m_Times);
        float at = m_At, every = m_Every, force = 1;
        for (int n = 0; n < m_Times; n++)
        {
            float swell = force, shift = pitch * MathF.Pow(2, m_Wild * chance.Next() / 12), late = m_Wild > 0 && n > 0
                ? .3f * every * chance.Next() : 0;
            for (int i = 0; i < m_Notes.Length; i++, swell *= m_Swell)
                m_Instrument.Play(own, at + late + i * m_Step, new(m_Notes[i] * shift, m_Held, swell, take * 64 + n * 8 + i, shift));
            at += every;
            every *= m_Quicken;
            force *= m_Fade;
        }
        if (m_Cut > 0) own.FadeOut(Last, 2 * m_Cut);
        if (m_Pan != null) own.Pan(m_Pan);
        to.Add(own, Loudness.Gain(Loudness.Loudest(own), -20 + m_Decibels));
    }
}
