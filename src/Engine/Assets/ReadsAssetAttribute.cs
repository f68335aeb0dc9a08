namespace Gildrun.Engine;

/// <summary>
/// Marks the static method by which <see cref="Assets"/> reads a class: it takes the path and answers null when nothing lies there.
/// It may be called on any thread, and what it answers is shared, so it must never change.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ReadsAssetAttribute : Attribute;
