namespace Gildrun.Engine;

/// <summary>Marks the static method that puts its class's static state back to how a new process finds it.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnResetAttribute : Attribute;
