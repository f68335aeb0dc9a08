namespace Gildrun.Battle.Run;

/// <summary>How much stronger than usual the enemies of one rank are in a round.</summary>
public readonly record struct RoundScale(float Hp, float Damage, float MoveSpeed, float BulletSpeed)
{
    public static readonly RoundScale None = new(1, 1, 1, 1);
}
