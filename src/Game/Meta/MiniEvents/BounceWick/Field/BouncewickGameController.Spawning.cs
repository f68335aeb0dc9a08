/*
 * Brings enemies onto the board in the spawn phase, then hands over to aiming. LoadEnemies sorts
 * the enemy rows into lists, from which later picks are drawn at random. IESpawnEnemy either
 * brings in the boss alone or has GenEnemy plan cells and rows, which Place carries out through
 * Enter. Mobs are kept in gameBoard but the two bosses in fields of their own, so the plan must
 * leave out the cells they cover.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using static Gildrun.Meta.MiniEvents.BouncewickGameConstants;

namespace Gildrun.Meta.MiniEvents;

// Who enters, and where.
public sealed partial class BouncewickGameController
{
    const int FirstRow = 1, FirstWaveRows = 4, EnemyBin = 40;

    /// <summary>
    /// With the default baseCoordinate, a boss here covers columns 2 and 3 of rows 0 and 1.
    /// </summary>
    static readonly Vector2 s_BossEntry = new(0, 3);

    List<DBBouncewickEnemy> dbMobs = [];
    List<DBBouncewickEnemy> dbMobsMelee = [];
    List<DBBouncewickEnemy> dbMobsGunner = [];
    List<DBBouncewickEnemy> dbMiniBosses = [];
    List<DBBouncewickEnemy> dbBosses = [];

    /// <summary>Of a hundred.</summary>
    int m_GunnerShare;

    void LoadEnemies()
    {
        var rows = DBHelper.GetListBouncewickEnemy();
        dbMobs = rows.FindAll(row => row.enemy_rank == nameof(EnemyRank.Mob));
        dbMobsMelee = dbMobs.FindAll(row => row.atk_type == nameof(BouncewickEnemyAttackType.Melee));
        dbMobsGunner = dbMobs.FindAll(row => row.atk_type == nameof(BouncewickEnemyAttackType.Gunner));
        dbMiniBosses = rows.FindAll(row => row.enemy_rank == nameof(EnemyRank.Elite));
        dbBosses = rows.FindAll(row => row.enemy_rank == nameof(EnemyRank.Boss));

        // As a decimal: a binary 0.29 times 100 would be cut to 28.
        m_GunnerShare = (int)((decimal)DBHelper.GetConfigFloat("bouncewick_gunner_over_mele_spawn_rate", 0.2f) * 100);
    }

    DBBouncewickEnemy PickMob()
    {
        var kind = Dice.Range(1, 101) < m_GunnerShare ? dbMobsGunner : dbMobsMelee;
        // Without rows of the drawn kind, any mob will do.
        return Dice.Pick(kind.Count > 0 ? kind : dbMobs);
    }

    /// <summary>The cells to fill, and with whom.</summary>
    List<(int Cell, DBBouncewickEnemy Row)> GenEnemy()
    {
        // Comes first because counting also normalizes the board and forgets bosses that are gone,
        // which the next line relies on. Bosses are not counted.
        int count = GetEnemyOnBoardCount();
        var taken = GetBossOccupiedIndexes().Append(CellOfMiniBoss).ToArray();
        // An emptied board gets a full wave too, except in the mini boss round, whose plan below
        // must bring in the mini boss.
        bool isFullWave = Level == 1 || (count == 0 && Level != MINI_BOSS_ROUND);
        int rows = isFullWave ? FirstWaveRows : 1;
        var cells = Enumerable.Range(GetBlockIndexByCoordinates(FirstRow, 0), rows * MAX_COLLUMN).Except(taken).ToList();
        if (isFullWave) return cells.ConvertAll(cell => (cell, PickMob()));

        List<(int, DBBouncewickEnemy)> plan = [];
        // The fuller the board, the fewer come: with 10 mobs standing it is 5, or 3 beside the
        // boss. In the mini boss round he takes one of the 5.
        int mobs = count switch { <= 6 => 6, < 25 => 5, _ => 4 };
        if (bouncewickBoss is not null) mobs -= 2;
        if (Level == MINI_BOSS_ROUND)
        {
            plan.Add((TakeAny(cells), Dice.Pick(dbMiniBosses)));
            mobs--;
        }
        for (; mobs > 0 && cells.Count > 0; mobs--) plan.Add((TakeAny(cells), PickMob()));
        return plan;
    }

    /// <summary>
    /// Removes the cell it picks, so that no two enemies of a plan share one.
    /// </summary>
    static int TakeAny(List<int> cells)
    {
        int cell = Dice.Pick(cells);
        cells.Remove(cell);
        return cell;
    }

    IEnumerator<Wait> IESpawnEnemy()
    {
        const float FallSeconds = 0.6f;
        SimpleLog.Log("Mini Event Bouncewick: Spawn Enemy");
        // Level stays at BOSS_ROUND afterwards, so later spawns there find the boss standing and
        // add mobs around him.
        if (Level == BOSS_ROUND && bouncewickBoss is null) yield return Wait.For(GenBoss());
        else
            foreach (var (cell, row) in GenEnemy()) Place(cell, row);
        yield return Wait.Seconds(FallSeconds);
        // Must stay last, since changing the phase stops this very routine.
        UpdatePhase(BouncewickGameState.AimPhase);
    }

    void Place(int cell, DBBouncewickEnemy row)
    {
        if (gameBoard[cell] is not null)
        {
            SimpleLog.Log($"Enemy exist {cell}");
            return;
        }
        var enemy = Enter(row, GetBlockPositionByIndex(cell));
        if (enemy.EnemyRank == EnemyRank.Elite) bouncewickMiniBoss = enemy;
        else gameBoard[cell] = enemy;
    }

    IEnumerator<Wait> GenBoss()
    {
        var row = Dice.Pick(dbBosses);
        bouncewickBoss = Enter(row, s_BossEntry);
        yield return Wait.For(UIBouncewick.ShowBossWarning(row));
    }

    BouncewickEnemyController Enter(DBBouncewickEnemy row, Vector2 place)
    {
        var enemy = TrashMan.spawn<BouncewickEnemyController>(bouncewickEnemyPref, parent: enemyGroup)!;
        enemy.SetEnemy(row, this);
        enemy.Appear(place, null);
        return enemy;
    }
}
