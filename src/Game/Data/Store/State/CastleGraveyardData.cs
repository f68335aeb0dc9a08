namespace Gildrun.Data.Store.State;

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
