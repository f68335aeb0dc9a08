namespace Gildrun.Battle.Skills;

/// <summary>The evolved brick: a ring of bells that fly straight outward.</summary>
public sealed class HolyBellSkill : BrickSkill
{
    public override void UseSkill()
    {
        if (!m_Hero.m_OnFreezing) base.UseSkill();
    }

    protected override void Fire(int index) => SpawnBrick(m_Hero.Position)?.Fling(InRing(0, index, Stat.projectileCount), Speed);
}
