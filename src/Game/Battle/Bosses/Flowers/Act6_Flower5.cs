namespace Gildrun.Battle.Bosses;

/// <summary>A plant that is rooted to its spot, and fires fans and rings from there.</summary>
public sealed class Act6_Flower5 : FlowerBoss
{
    public string m_SideBulletConfigName = "flower5_round";

    protected override void OnCreate()
    {
        base.OnCreate();
        m_RigidBody.FreezePosition = true;
    }

    protected override BossRotation BuildRotation() => new()
    {
        Move = new IdleBehavior(this).For(0.8f, 1.5f),
        Attacks = [MainVolley(), SideVolley(m_SideBulletConfigName)],
    };
}
