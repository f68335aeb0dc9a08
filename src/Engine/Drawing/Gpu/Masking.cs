namespace Gildrun.Engine;

/// <summary>What is drawn has to do with a mask.</summary>
enum Masking { None, Shape, Inside, Outside }
