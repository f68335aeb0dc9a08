namespace Gildrun.Battle.Bosses;

/// <summary>A witch who fires her beam, or vanishes and comes up under the hero with a ring of shots.</summary>
public sealed class Act12_Witch2 : WitchBoss
{
    public float m_TeleTouchDmgModifier = 3;

    protected override BossRotation BuildRotation() => Chasing(
        new WitchLaserBehavior(this, m_Beam),
        new WitchTeleportBehavior(this, "skill2", "skill2") { touchDmgModifier = m_TeleTouchDmgModifier, OnReappear = DoAttack });
}
