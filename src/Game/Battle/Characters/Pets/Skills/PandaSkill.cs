namespace Gildrun.Battle.Characters;

/// <summary>Shots that splinter where they hit.</summary>
public sealed class PandaSkill : PetBasicAttackSkill
{
    protected override void Load(PetProjectileController shot) => (shot as PandaBullet)?.m_Splinters = new PetSplinters(m_PetAttackStat);
}
