namespace Gildrun.ContentBuilder.Synth;

/// <summary>How a voice is written: note by note, as signs over the chords, or as strokes.</summary>
public enum VoiceKind { Melody, Figure, Beat }
