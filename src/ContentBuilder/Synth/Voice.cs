namespace Gildrun.ContentBuilder.Synth;

/// <summary>One line of music in a score. Its level is measured, not guessed:
/// db is how loud it is beside the others while it plays.</summary>
public sealed class Voice
{
    public string Name { get; }
    public VoiceKind Kind { get; }
    public Instrument Instrument { get; }
    public float Decibels { get; }
    public float Pan { get; }

    /// <summary>How much of it goes into the room and the echo.</summary>
    public float Room { get; } = 0.25f;

    public float Echo { get; }

    /// <summary>Seconds from one string to the next when a chord is struck.</summary>
    public float Strum { get; }

    /// <summary>Chords are built upwards from here.</summary>
    public int Lowest { get; }

    public List<ScoreNote> Notes { get; } = [];

    /// <summary>"melody tune flute db=-2": kind, name, instrument, settings.</summary>
    public Voice(string[] words, Orchestra orchestra)
    {
        Kind = Enum.Parse<VoiceKind>(words[0], true);
        Name = words[1];
        Instrument = orchestra[words[2]];
        Lowest = Instrument.Range.Low;
        foreach (var word in words.Skip(3))
        {
            var (key, value) = Notation.Setting(word);
            switch (key)
            {
                case "db": Decibels = Notation.Number(value); break;
                case "pan": Pan = Notation.Number(value); break;
                case "room": Room = Notation.Number(value); break;
                case "echo": Echo = Notation.Number(value); break;
                case "strum": Strum = Notation.Number(value); break;
                case "from": Lowest = Pitch.Named(value); break;
                default: throw new FormatException($"unknown setting \"{word}\"");
            }
        }
    }
}
