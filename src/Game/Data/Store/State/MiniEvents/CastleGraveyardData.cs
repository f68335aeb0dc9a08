namespace Gildrun.Data;

/// <summary>One floor of the digging board; its cells go row by row from the top left.</summary>
public sealed class CastleGraveyardData
{
    public int width = 6;
    public int height = 6;
    public int level = 1;
    public List<CastleGraveyardItemData> board_data = [];
    public int enemyCount;
    public int enemyDefeatCount;
}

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

/// <summary>What lies in a cell of the digging board.</summary>
public enum CastleGraveyardItemType
{
    None,
    Grave,
    Enemy,
    TrainingMaterial1,
    TrainingMaterial2,
    TrainingMaterial3,
    Ruby1,
    Ruby2,
    Sword,
    Pickaxe,
    TNT,
    TrainingSpecialMaterial,
    Gate,
}
