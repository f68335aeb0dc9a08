using Gildrun.Config;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Data;

// How a floor is drawn.
public sealed partial class CastleGraveyardData
{
    /// <summary>The length of the board that the game can show.</summary>
    public const int Side = 6;

    const int MostPickaxes = 3;

    static readonly (CastleGraveyardItemType Type, int Count)[] s_EachFloor =
        [(TNT, 1), (TrainingMaterial1, 8), (TrainingMaterial2, 2), (Ruby1, 1)];

    /// <summary>Fills the board for its floor. The first one teaches: a find, then a sword beside the first sleeper.</summary>
    public void GenMap()
    {
        var pool = FillPool();
        board_data = [];
        if (level == 1)
        {
            Lay(type => type == TrainingMaterial1);
            Lay(type => type is not (Enemy or Sword));
            Lay(type => type is not (Enemy or Sword));
            Lay(type => type == Sword);
            Lay(type => type == Enemy);
        }
        while (pool.Count > 0) Lay(_ => true);
        board_data.Add(new CastleGraveyardItemData(Gate, isDouble: false));

        board_data[0].is_connected = true;
        enemyCount = board_data.Count(cell => cell.reward_type == Enemy);
        enemyDefeatCount = 0;

        // A table may leave the first floor without what it begins with; then anything lies there.
        void Lay(Predicate<CastleGraveyardItemType> fits)
        {
            var choices = pool.FindAll(fits);
            var type = Dice.Pick(choices.Count > 0 ? choices : pool);
            pool.Remove(type);
            board_data.Add(new CastleGraveyardItemData(type, IsDouble()));
        }
    }

    /// <summary>What lies on this floor beside its gate, with plain graves for the rest. Finds that have no room are left out.</summary>
    List<CastleGraveyardItemType> FillPool()
    {
        var config = GameConfigManager.instance;
        int swords = level == 1
            ? Draw(config.CF_GRAVEYARD_FIRST_SWORD_MIN, config.CF_GRAVEYARD_FIRST_SWORD_MAX)
            : Draw(config.CF_GRAVEYARD_SWORD_MIN, config.CF_GRAVEYARD_SWORD_MAX);
        int enemies = Draw(config.CF_GRAVEYARD_ENEMY_MIN, config.CF_GRAVEYARD_ENEMY_MAX);
        (CastleGraveyardItemType Type, int Count)[] kinds =
            [(Enemy, enemies), (Sword, swords), (Pickaxe, Draw(1, MostPickaxes)), .. s_EachFloor, (Grave, width * height)];
        return [.. kinds.SelectMany(kind => Enumerable.Repeat(kind.Type, Math.Max(0, kind.Count))).Take(width * height - 1)];
    }

    bool IsDouble() => level > 1 && Dice.Value <= GameConfigManager.instance.CF_GRAVEYARD_DOUBLE_GRAVE_CHANCE;

    static int Draw(int from, int to) => Dice.Range(from, to + 1);
}
