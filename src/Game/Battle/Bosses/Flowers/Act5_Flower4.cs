namespace Gildrun.Battle.Bosses;

/// <summary>A flower that hops after the hero between fans of seeds, rings and calls for sprouts.</summary>
public sealed class Act5_Flower4 : FlowerBoss
{
    public string m_SideBulletConfigName = "flower4_side";

    protected override BossRotation BuildRotation()
    {
        var rotation = Chasing(MainVolley(), SideVolley(m_SideBulletConfigName), Sprouts().For(0.3f));
        return rotation with { Move = rotation.Move.For(0.5f, 1) };
    }
}
