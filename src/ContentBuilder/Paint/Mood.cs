namespace Gildrun.ContentBuilder.Paint;

/// <summary>What a face can feel. A part named "face" is painted once for each mood, and clips choose.</summary>
public enum Mood { Calm, Blink, Hurt, Dead, Angry, Happy }
