namespace Gildrun.Battle.Bosses;

/// <summary>A rose that wanders about, and calls sprouts or throws leaves, whose template has them come back from the first wall.</summary>
public sealed class Act5_Flower3 : FlowerBoss
{
    public int m_ShootTimes = 3;

    protected override BossRotation BuildRotation() => new()
    {
        Move = new MovingRandomlyBehavior(this).For(1.5f),
        Attacks = [new FlowerBoomerangShoot(this, "attack", "skill", m_ShootTimes), Sprouts().For(1)],
    };
}
