namespace Gildrun.Battle.Skills;

/// <summary>A cannon's ball. The gear that doubles it doubles the hits on its way, and not its burst.</summary>
public sealed class PirateCannonBall : BurstingShot
{
    protected override float Damage => base.Damage * (IS_ACTIVE && Gear.m_PirateCannonDMGx2 ? 2 : 1);
}
