/*
 * Turns name=value words into typed settings, with a default for each that is not named. The
 * constructor sends every word through Set, after which a Layer only reads the properties. A
 * repeated name replaces the earlier value, except for lp, hp and bp: these add filters, which run
 * in the order written.
 */
namespace Gildrun.ContentBuilder.Synth;

/// <summary>What the words name=value in the line of a layer say. content/sound/README.md explains each.</summary>
sealed class LayerSettings
{
    public LayerSettings(IEnumerable<string> words)
    {
        foreach (var (key, value) in words.Select(Notation.Setting)) Set(key, value.Split(','));
    }

    /// <summary>
    /// Relative by default, so a layer without f follows the pitch of the note.
    /// </summary>
    public Ramp Pitch { get; private set; } = new("x1");
    /// <summary>
    /// Stays null without env, which lets Layer choose an envelope that suits its source.
    /// </summary>
    public Envelope? Loudness { get; private set; }
    public float Decibels { get; private set; }
    public List<(Pass Pass, Ramp Edge)> Filters { get; } = [];
    public float Resonance { get; private set; } = 0.75f;
    public float Drive { get; private set; }
    public float Wide { get; private set; }
    public float Late { get; private set; }
    public (float Semitones, float Seconds) Bend { get; private set; }
    public (float Semitones, float Speed, float After) Vibrato { get; private set; }
    public (float Depth, float Speed) Tremble { get; private set; }

    // Of plain waves.
    public (int Count, float Detune) Voices { get; private set; } = (1, 0.1f);
    public float Duty { get; private set; } = 0.5f;
    public (float Ratio, Ramp Depth) Shake { get; private set; } = (1, new Ramp("0"));

    // Of what is struck or plucked.
    public float Ring { get; private set; } = 1;
    public float Hardness { get; private set; } = 0.5f;
    public float PluckedAt { get; private set; } = 0.18f;
    public float Damping { get; private set; } = 0.18f;

    void Set(string key, string[] values)
    {
        switch (key)
        {
            case "f": Pitch = new Ramp(values[0]); break;
            // Envelope reads the whole list itself, so the values split at the commas are joined
            // again.
            case "env": Loudness = new Envelope(string.Join(',', values)); break;
            case "db": Decibels = Number(); break;
            case "lp": Filters.Add((Pass.Low, new Ramp(values[0]))); break;
            case "hp": Filters.Add((Pass.High, new Ramp(values[0]))); break;
            case "bp": Filters.Add((Pass.Band, new Ramp(values[0]))); break;
            case "q": Resonance = Number(); break;
            case "drive": Drive = Number(); break;
            case "bend": Bend = (Number(0), Number(1)); break;
            case "vib": Vibrato = (Number(0), Number(1), Number(2)); break;
            case "trem": Tremble = (Number(0), Number(1)); break;
            // The cast cuts off the fraction: 2.9 voices become 2.
            case "voices": Voices = ((int)Number(0), Number(1)); break;
            case "wide": Wide = Number(); break;
            case "duty": Duty = Number(); break;
            case "fm": Shake = (Number(0), new Ramp(values[1])); break;
            case "ring": Ring = Number(); break;
            case "hard": Hardness = Number(); break;
            case "pluck": PluckedAt = Number(); break;
            case "damp": Damping = Number(); break;
            case "late": Late = Number(); break;
            default: throw new FormatException($"unknown setting \"{key}\"");
        }

        // Values are counted from 0, and surplus ones are ignored. A missing one throws, so bend
        // needs two values and vib three.
        float Number(int index = 0) => Notation.Number(values[index]);
    }
}
