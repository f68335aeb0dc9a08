/*
 * Reads one line of an effect and plays it as a finished piece of sound. The constructor keeps the
 * settings that belong to the phrase and hands the others to a source without a name. Play renders
 * all repeats and their notes onto a tape of its own, fades and pans that, then mixes it in at a
 * measured loudness. End must cover the last note, because the size of that tape is taken from it.
 */
namespace Gildrun.ContentBuilder.Synth;

/// <summary>One line of an effect: an instrument or a source of its own, with the notes that it plays and its place.</summary>
sealed class Phrase
{
    /// <summary>The loudness of a phrase before its own db counts, in LUFS.</summary>
    const float Level = -20;

    readonly Instrument m_Instrument;
    float[] m_Notes = [440];
    float m_At;
    float m_Step;
    float m_Held = 0.1f;
    float m_Decibels;
    float m_Swell = 1;
    float m_Wild;
    float m_Cut;
    Ramp? m_Pan;
    (int Times, float Every, float Fade, float Quicken) m_Again = (1, 0, 1, 1);

    public Phrase(string[] words, Orchestra orchestra)
    {
        List<string> others = [];
        // What TrySet takes never reaches the source, so db sets the level of the whole phrase and
        // not of its layer. Names unknown to both are refused by LayerSettings.
        foreach (string word in words.Skip(1))
            if (!TrySet(word)) others.Add(word);

        bool isNamed = orchestra.Has(words[0]);
        if (isNamed && others.Count > 0) throw new FormatException($"an instrument has no setting \"{others[0]}\"");
        m_Instrument = isNamed ? orchestra[words[0]] : orchestra.Single($"{words[0]} {string.Join(' ', others)}");
    }

    /// <summary>
    /// With a cut, the sound ends two cuts after the last note starts, where the fade in Play ends
    /// too, however long the instrument would ring.
    /// </summary>
    public float End => LastNote + (m_Cut > 0 ? 2 * m_Cut : m_Instrument.Length(m_Held));

    float LastNote => m_At + m_Step * (m_Notes.Length - 1) + LastRepeat;

    float LastRepeat
    {
        get
        {
            var (times, every, _, quicken) = m_Again;
            // The gaps form a geometric series: 4 times, every 0.2 and quicken 0.5 give 0.2 + 0.1
            // + 0.05 = 0.35. At a quicken of 1 that formula would divide by zero, so even gaps are
            // simply multiplied.
            return quicken == 1 ? every * (times - 1) : every * (1 - MathF.Pow(quicken, times - 1)) / (1 - quicken);
        }
    }

    public void Play(Tape to, float pitch, int take)
    {
        // A separate tape keeps the fade, the pan and the measuring away from what is already on
        // the target.
        var own = Tape.OfSeconds(End + 0.05f);
        PlayRepeats(own, pitch, take);
        if (m_Cut > 0) own.FadeOut(LastNote, 2 * m_Cut);
        if (m_Pan is not null) own.Pan(m_Pan);
        // Measured last, so that what the cut and the pan do to the loudness is made up for.
        to.Add(own, Loudness.Gain(Loudness.Loudest(own), Level + m_Decibels));
    }

    void PlayRepeats(Tape to, float pitch, int take)
    {
        var chance = new Chance(take + m_Again.Times);
        var at = m_At;
        var every = m_Again.Every;
        var force = 1f;
        for (int repeat = 0; repeat < m_Again.Times; repeat++)
        {
            float shift = pitch * MathF.Pow(2, m_Wild * chance.Next() / 12);
            // The first repeat keeps its exact time. The shift is not added to at, so a late
            // repeat doesn't delay those after it.
            float late = m_Wild > 0 && repeat > 0 ? 0.3f * every * chance.Next() : 0;
            // Leaves room for 8 notes in a repeat and 8 repeats in a take before numbers meet:
            // take 1, repeat 2, note 3 is 64 + 16 + 3 = 83.
            PlayNotes(to, at + late, force, take * 64 + repeat * 8, shift);
            at += every;
            every *= m_Again.Quicken;
            force *= m_Again.Fade;
        }
    }

    void PlayNotes(Tape to, float at, float force, int firstTake, float shift)
    {
        foreach (var (index, hz) in m_Notes.Index())
        {
            // Shift is passed on beside the shifted Hz because Note.Scale uses Hz for relative
            // curves and Shift for fixed ones, so both move by the same ratio.
            m_Instrument.Play(to, at + index * m_Step, new Note(hz * shift, m_Held, force, firstTake + index, shift));
            // Changes only this call's copy, so each repeat begins its swell anew from its own
            // faded force.
            force *= m_Swell;
        }
    }

    /// <summary>False for a setting that is not the phrase's, but its source's.</summary>
    bool TrySet(string word)
    {
        var (key, value) = Notation.Setting(word);
        switch (key)
        {
            case "at": m_At = Notation.Number(value); break;
            case "db": m_Decibels = Notation.Number(value); break;
            case "pan": m_Pan = new Ramp(value); break;
            case "notes": m_Notes = Array.ConvertAll(value.Split(','), Pitch.Parse); break;
            case "step": m_Step = Notation.Number(value); break;
            case "held": m_Held = Notation.Number(value); break;
            case "swell": m_Swell = Notation.Number(value); break;
            case "wild": m_Wild = Notation.Number(value); break;
            case "cut": m_Cut = Notation.Number(value); break;
            case "again": m_Again = ReadAgain(value); break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Three numbers mean even gaps, as quicken is then 1.
    /// </summary>
    static (int, float, float, float) ReadAgain(string value) => Notation.Numbers(value) switch
    {
        [var times, var every, var fade] => ((int)times, every, fade, 1),
        [var times, var every, var fade, var quicken] => ((int)times, every, fade, quicken),
        _ => throw new FormatException("again needs three or four numbers"),
    };
}
