using System.Numerics;
using static Gildrun.Meta.MiniEvents.BouncewickGameConstants;

namespace Gildrun.Meta.MiniEvents;

// The cells: one unit wide, counted from the upper left, row by row. Where an enemy belongs is its recorded position, never its picture's.
public sealed partial class BouncewickGameController
{
    const int NoCell = -1;

    /// <summary>The middle of the first cell. Exact halves and wholes, since places are cut back to cells.</summary>
    public Vector2 baseCoordinate = new(-2.5f, 4);

    readonly BouncewickEnemyController?[] gameBoard = new BouncewickEnemyController?[BOARD_SIZE];

    /// <summary>They stand on the board, but not in its cells.</summary>
    public BouncewickEnemyController? bouncewickMiniBoss { get; private set; }
    public BouncewickEnemyController? bouncewickBoss { get; private set; }

    public IEnumerable<BouncewickEnemyController> Enemies =>
        gameBoard.Append(bouncewickMiniBoss).Append(bouncewickBoss).OfType<BouncewickEnemyController>();

    public static int GetBlockIndexByCoordinates(int row, int column) => column + row * MAX_COLLUMN;

    public Vector2 GetBlockPositionByCoordinates(int row, int column) => baseCoordinate + new Vector2(column, -row);

    public Vector2 GetBlockPositionByIndex(int index) => GetBlockPositionByCoordinates(index / MAX_COLLUMN, index % MAX_COLLUMN);

    public int GetBlockIndexByPosition(Vector2 position) =>
        (int)(position.X - baseCoordinate.X) + MAX_COLLUMN * (int)(baseCoordinate.Y - position.Y);

    public (int Row, int Column) GetCoordinatesByPosition(Vector2 position)
    {
        int index = GetBlockIndexByPosition(position);
        return (index / MAX_COLLUMN, index % MAX_COLLUMN);
    }

    /// <summary>The boss stands in the lower two of these, between them.</summary>
    public IEnumerable<int> GetBossOccupiedIndexes() => bouncewickBoss is null ? [] : CellsOfBossAt(bouncewickBoss.realPosition);

    /// <summary>Brings the cells in line with where the enemies belong, and forgets those that are gone.</summary>
    public void NormalizeBoard()
    {
        for (int index = BOARD_SIZE - 1; index >= 0; index--)
        {
            if (gameBoard[index] is not { } enemy) continue;
            int now = GetBlockIndexByPosition(enemy.realPosition);
            if (now == index) continue;

            gameBoard[index] = null;
            if (now is >= 0 and < BOARD_SIZE) gameBoard[now] = enemy;
        }
        if (bouncewickMiniBoss is { IsOnBoard: false }) bouncewickMiniBoss = null;
        if (bouncewickBoss is { IsOnBoard: false }) bouncewickBoss = null;
    }

    public int GetEnemyOnBoardCount()
    {
        NormalizeBoard();
        return gameBoard.Count(enemy => enemy is not null);
    }

    /// <summary>Where the boss may come down again: four free cells, named by the place between the lower two.</summary>
    public List<Vector2> FreePlacesOfBoss()
    {
        List<Vector2> places = [];
        for (int row = 1; row < MAX_ROW; row++)
            for (int column = 0; column < MAX_COLLUMN - 1; column++)
            {
                var place = GetBlockPositionByCoordinates(row, column) + new Vector2(0.5f, 0);
                if (CellsOfBossAt(place).All(cell => gameBoard[cell] is null && cell != CellOfMiniBoss)) places.Add(place);
            }
        return places;
    }

    /// <summary>Where the mini boss may come down again.</summary>
    public List<Vector2> FreePlacesOfMiniBoss()
    {
        const int FirstRow = 2;
        var taken = GetBossOccupiedIndexes().ToArray();
        List<Vector2> places = [];
        for (int cell = GetBlockIndexByCoordinates(FirstRow, 0); cell < BOARD_SIZE; cell++)
            if (gameBoard[cell] is null && !taken.Contains(cell)) places.Add(GetBlockPositionByIndex(cell));
        return places;
    }

    int CellOfMiniBoss => bouncewickMiniBoss is { } boss ? GetBlockIndexByPosition(boss.realPosition) : NoCell;

    int[] CellsOfBossAt(Vector2 place)
    {
        int left = GetBlockIndexByPosition(place - new Vector2(0.5f, 0));
        return [left, left + 1, left - MAX_COLLUMN, left - MAX_COLLUMN + 1];
    }

    void ClearBoard()
    {
        foreach (var enemy in Enemies.ToArray()) enemy.Despawn();
        Array.Clear(gameBoard);
        bouncewickMiniBoss = bouncewickBoss = null;
    }
}
