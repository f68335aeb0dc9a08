namespace Gildrun.Core.Timeline;

/// <summary>What a <see cref="Node"/> does, and when.</summary>
public readonly record struct NodeEvent(Condition Condition, Action<Node> Action);
