namespace Gildrun.Config;

/// <summary>One line of a weighted draw: its weight, and what it gives.</summary>
public sealed class GachaRate<T>
{
    public float rate;
    public List<T> rewards = [];
}
