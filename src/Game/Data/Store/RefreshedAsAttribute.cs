namespace Gildrun.Data.Store;

/// <summary>The name under which the server sends a configuration table, and under which its version is kept.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RefreshedAsAttribute(string name) : Attribute
{
    public string Name => name;
}
