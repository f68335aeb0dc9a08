namespace Gildrun.Battle.Bosses;

/// <summary>A behaviour, and between how many seconds it lasts; with none it runs until it ends by itself.</summary>
public readonly record struct BossStep(BossBehavior Behavior, float Least = 0, float Most = 0)
{
    public static implicit operator BossStep(BossBehavior behavior) => new(behavior);

    public BossStep For(float seconds) => For(seconds, seconds);

    public BossStep For(float least, float most) => new(Behavior, least, most);
}
