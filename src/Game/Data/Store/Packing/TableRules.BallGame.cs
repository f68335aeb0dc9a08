/*
 * Checks, for each event row of the ball game, that enemies exist for every rank and for melee and
 * gunner mobs, and that a reward row pays for a round. Gaps are reported at the event's row.
 */
namespace Gildrun.Data;

// The ball game draws its enemies by rank and attack, and pays for every round.
sealed partial class TableRules
{
    void CheckBallGame()
    {
        foreach (var (place, game) in source.Of<DBMiniEventConfig>())
        {
            if (game.mini_event_name_code != "mini_event_bouncewick") continue;
            foreach (var rank in Enum.GetValues<EnemyRank>()) NeedEnemy(place, rank, null);
            NeedEnemy(place, EnemyRank.Mob, BouncewickEnemyAttackType.Melee);
            NeedEnemy(place, EnemyRank.Mob, BouncewickEnemyAttackType.Gunner);
            if (!source.Of<DBMiniEventReward>().Any(reward => reward.Row.category == "BouncewickRoundPoint"))
                source.Refuse(place, "No \"BouncewickRoundPoint\" reward pays for a play of the ball game");
        }
    }

    /// <summary>
    /// A null attack accepts an enemy of any attack type, and TrimEnd then removes the blank it
    /// leaves in the message.
    /// </summary>
    void NeedEnemy(SourceRow place, EnemyRank rank, BouncewickEnemyAttackType? attack)
    {
        if (!source.Of<DBBouncewickEnemy>().Any(enemy => enemy.Row.enemy_rank == $"{rank}" && (attack is null || enemy.Row.atk_type == $"{attack}")))
            source.Refuse(place, $"The ball game has no {rank} {attack}".TrimEnd());
    }
}
