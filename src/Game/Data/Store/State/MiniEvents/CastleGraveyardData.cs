using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Data;

/// <summary>One floor of the digging board; its cells go row by row from the top left.</summary>
public sealed partial class CastleGraveyardData
{
    public int width = 6;
    public int height = 6;
    public int level = 1;
    public List<CastleGraveyardItemData> board_data = [];
    public int enemyCount;
    public int enemyDefeatCount;

    /// <summary>Copies what the given record says of the cell's state; a place beyond the board is left alone.</summary>
    public void UpdateBoardData(int index, CastleGraveyardItemData cell)
    {
        if (index < 0 || index >= board_data.Count) return;

        board_data[index].is_dig = cell.is_dig;
        board_data[index].is_connected = cell.is_connected;
    }

    /// <summary>Brings the four neighbours of an open grave within reach, and answers where they lie.</summary>
    public List<int> UpdateNeighbor(int index)
    {
        if (!board_data[index].is_dig) return [];

        int column = index % width;
        List<int> neighbours = [];
        if (index >= width) neighbours.Add(index - width);
        if (index + width < board_data.Count) neighbours.Add(index + width);
        if (column > 0) neighbours.Add(index - 1);
        if (column < width - 1) neighbours.Add(index + 1);
        foreach (int neighbour in neighbours) board_data[neighbour].is_connected = true;
        return neighbours;
    }

    /// <summary>The cells of the three by three around one that lie on the board, column by column.</summary>
    public List<int> GetBlock(int index)
    {
        var (row, column) = Math.DivRem(index, width);
        List<int> block = [];
        for (int x = Math.Max(0, column - 1); x <= Math.Min(width - 1, column + 1); x++)
            for (int y = Math.Max(0, row - 1); y <= Math.Min(height - 1, row + 1); y++)
                block.Add(y * width + x);
        return block;
    }

    /// <summary>Whether a blast there would open a grave or fell somebody. The gate opens by itself.</summary>
    public bool HasBlastTarget(int index) =>
        GetBlock(index).Exists(place => board_data[place] is { is_dig: false, reward_type: not Gate } or { is_dig: true, reward_type: Enemy });

    /// <summary>Whether every grave is open, so that only the gate and its guards are left.</summary>
    public bool IsAllOpen() => board_data.TrueForAll(cell => cell.is_dig || cell.reward_type == Gate);

    /// <summary>Whether this is a whole floor with its gate in the last corner; one of another kind has to be made anew.</summary>
    public bool CanBePlayed() =>
        width == Side && height == Side && board_data is { Count: Side * Side } && !board_data.Contains(null!)
        && board_data.FindIndex(cell => cell.reward_type == Gate) == Side * Side - 1;

    /// <summary>Mends what can be told from the open graves: what lies within reach, and how many enemies have fallen.</summary>
    public void Normalize()
    {
        if (board_data.Count == 0) return;

        board_data[0].is_connected = true;
        foreach (var (index, cell) in board_data.Index().Where(place => place.Item.is_dig))
        {
            cell.is_connected = true;
            UpdateNeighbor(index);
        }
        int living = board_data.Count(cell => cell.reward_type == Enemy);
        if (living < enemyCount) enemyDefeatCount = enemyCount - living;
    }
}
