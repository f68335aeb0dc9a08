namespace Gildrun.Net;

/// <summary>Marks an answer that replaces the player's data: when any part of it cannot be read, it counts as no answer.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AllOrNothingAttribute : Attribute;
