using System.Numerics;

namespace Gildrun.Meta.MiniEvents;

/// <summary>What the ball game goes through, from one press of Play to the next.</summary>
public enum BouncewickGameState { None, Ready, StartGame, SpawnPhase, AimPhase, BattlePhase, EnemyAttackPhase, EnemyMovePhase, EndGame }

/// <summary>What takes health from an enemy that it meets.</summary>
public interface BouncewickProjectile
{
    float GetDamage();
}

/// <summary>The measures of the ball game's board, in cells.</summary>
public static class BouncewickGameConstants
{
    public const int MAX_ROW = 8;
    public const int MAX_COLLUMN = 6;
    public const int BOARD_SIZE = MAX_ROW * MAX_COLLUMN;

    public const int MINI_BOSS_ROUND = 10;

    /// <summary>The last round; it goes on until its boss or the player is beaten.</summary>
    public const int BOSS_ROUND = 20;

    /// <summary>Where an enemy is that has left the board.</summary>
    public static readonly Vector2 ENEMY_DEATH_ZONE = new(-50, -50);
}
