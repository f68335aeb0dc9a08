namespace Gildrun.Engine;

/// <summary>Keeps a public member out of copies of live objects, because it only restates another one.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;
