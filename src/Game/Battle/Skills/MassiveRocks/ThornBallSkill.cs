namespace Gildrun.Battle.Skills;

/// <summary>An evolved boulder, which shoots the level's count of bullets in each turn.</summary>
public class ThornBallSkill : MassiveRockSkill
{
    public Template? m_Bullet;

    Template? m_BulletPrefab;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_BulletPrefab = Pooled(m_Bullet);
    }

    protected override void Fire(int index)
    {
        base.Fire(index);
        if (m_RockInstance is ThornBall ball) ball.Load(m_BulletPrefab, Stat.projectileCount, Stat.duration);
    }
}
