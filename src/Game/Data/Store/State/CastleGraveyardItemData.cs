namespace Gildrun.Data.Store.State;

/// <summary>One cell of the digging board.</summary>
public sealed class CastleGraveyardItemData
{
    public CastleGraveyardItemType reward_type;
    public int reward_count;

    /// <summary>Hits of the pickaxe that it still needs.</summary>
    public int durable;

    public bool is_double_grave;
    public bool is_dig;
    public bool is_connected;
}
