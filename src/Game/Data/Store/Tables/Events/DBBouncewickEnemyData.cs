namespace Gildrun.Data.Store.Tables.Events;

/// <summary>How an enemy stands on the ball game's board.</summary>
public sealed class DBBouncewickEnemyData
{
    public float animScale = 1;
    public float positionOffset;
}
