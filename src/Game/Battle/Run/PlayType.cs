namespace Gildrun.Battle.Run;

/// <summary>What a battle asks of the hero: to survive, to guard a target, or to beat bosses.</summary>
public enum PlayType
{
    Standard = 0,
    Defense = 1,
    BossSlayer = 2,
}
