namespace Gildrun.DevTools.Switches;

/// <summary>Whether a switch did its job, and the record that it prints as its last line.</summary>
public readonly record struct Outcome(bool Succeeded, object Report);
