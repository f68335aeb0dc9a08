namespace Gildrun.LocalServer;

/// <summary>What goes wrong with one request; the amount is the seconds of a delay or the number of an error code.</summary>
public readonly record struct Fault(FaultKind Kind, int Amount = 0);
