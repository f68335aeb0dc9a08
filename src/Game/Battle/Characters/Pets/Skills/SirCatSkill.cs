namespace Gildrun.Battle.Characters;

/// <summary>Balls that burst into smaller ones.</summary>
public sealed class SirCatSkill : PetBasicAOESkill
{
    protected override void Load(PetProjectileController shot) => (shot as SirCatBullet)?.m_Splinters = new PetSplinters(m_PetAttackStat);
}
