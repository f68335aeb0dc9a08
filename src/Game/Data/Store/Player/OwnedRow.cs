namespace Gildrun.Data;

/// <summary>A piece of gear, a stone or a pet that the player owns.</summary>
public abstract class OwnedRow : PlayerRow
{
    /// <summary>1 until the player has seen it in a list or on its page, has worn, raised or trained it.</summary>
    public int onNew;
}
