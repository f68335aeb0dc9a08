/*
 * Decides what a dead enemy leaves on the ground. OnEnemyDie sorts the enemy by rank into boss
 * loot, elite loot, a single piece of gold or experience, and the loot methods add showers of
 * gold, season tokens, chests and pick-ups. The run's rules and the enemy's own data must both
 * allow gold before any falls.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;

namespace Gildrun.Battle.Modes;

// What enemies leave behind.
public partial class SceneStoryMode
{
    const int GoldShower = 15;
    const float TokenReach = 2;

    bool IsLastRound => m_MissionController.IsLastRound;

    public override void OnEnemyDie(EnemyController enemy)
    {
        base.OnEnemyDie(enemy);
        // Such an enemy still gets the base handling of its death, but leaves no loot.
        if (enemy.m_NotFromGroup) return;

        var rank = enemy.m_ZombieData.m_EnemyRank;
        // && binds before ||, so an elite counts as a boss only in a boss wave.
        if (rank == EnemyRank.Boss || rank == EnemyRank.Elite && enemy.IS_BOSS_WAVE) DropBossLoot(enemy);
        else if (rank == EnemyRank.Elite) DropEliteLoot(enemy);
        else if (DropsGold(enemy)) DropGoldImmediately(GoldDropType.Gold, enemy.Position);
        else DoDropEXPEnemyDie(enemy);
    }

    static bool DropsGold(EnemyController enemy) => RunData.Rules.EnemiesDropGold && enemy.m_ZombieData.m_DropGold;

    // After the last boss nothing is picked up any more, so what counts flies to the hero by itself.
    void DropBossLoot(EnemyController boss)
    {
        if (!IsLastRound)
        {
            DropItemOnBossKilled(boss, RunData.Rules.EnemiesDropGold ? RewardType.gold_magnet : RewardType.magnet);
            DropItemOnBossKilled(boss, RewardType.health_kit);
            DoDropChestEliteBossDie(boss);
        }
        DropGoldShower(boss, GoldDropType.Gold3);
        DoDropSeasonTokenOnBossDie(boss);
        // Gathering comes after the drops, so that this boss's own gold and tokens are included.
        if (IsLastRound && RunData.Rules.EnemiesDropGold) GetAllGold();
        if (IsLastRound && RunData.DropsTokens) GetAllEventToken();
    }

    void DropEliteLoot(EnemyController elite)
    {
        DropGoldShower(elite, GoldDropType.Gold2);
        DoDropSeasonTokenOnBossDie(elite);
        DoDropChestEliteBossDie(elite);
    }

    void DropGoldShower(EnemyController enemy, GoldDropType size)
    {
        if (!DropsGold(enemy)) return;
        for (int i = 0; i < GoldShower; i++) DropGoldImmediately(size, enemy.Position + Dice.InDisc * Dice.Range(1, 3));
    }

    void DoDropSeasonTokenOnBossDie(EnemyController enemy)
    {
        if (!RunData.DropsTokens) return;
        int tokens = enemy.m_ZombieData.IsBoss()
            ? Dice.Range(Tuning.CF_MIN_EVENT_TOKEN_BOSS, Tuning.CF_MAX_EVENT_TOKEN_BOSS + 1)
            : Dice.Range(Tuning.CF_MIN_EVENT_TOKEN_MINIBOSS, Tuning.CF_MAX_EVENT_TOKEN_MINIBOSS + 1);
        // Doubled after the roll: a roll of 3 drops 6.
        if (SeasonEventUtils.IsBoughtX2SeasonEventToken()) tokens *= 2;
        for (int i = 0; i < tokens; i++) DropItemImmediately(RewardType.season_event_token, enemy.Position + Dice.InDisc * TokenReach);
    }
}
