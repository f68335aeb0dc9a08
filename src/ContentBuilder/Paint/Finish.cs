namespace Gildrun.ContentBuilder.Paint;

/// <summary>How a shape is finished: the words that may follow it in a text.</summary>
[Flags]
public enum Finish { None = 0, In = 1, Flat = 2, NoInk = 4, Gloss = 8, Soft = 16, Grad = 32, Glow = 64, Join = 128 }
