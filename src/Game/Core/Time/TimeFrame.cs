namespace Gildrun.Core.Time;

/// <summary>One of the equal stretches into which a day, a year or all time is cut, with the name under which it is stored.</summary>
public readonly record struct TimeFrame(DateTime Start, DateTime End, int Index, string Name);
