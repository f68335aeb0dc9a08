/*
 * Assembles a boss from two attacks, egg laying and a roll, handing its public tuning fields to
 * each. One laying object fills the opening and two of the three attack entries.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>A pangolin that wanders about laying eggs, or curls up and rolls from wall to wall.</summary>
public sealed class Act10_Tete1 : BossController
{
    public Template? m_RedEgg, m_BlueEgg;
    public float m_RollingRange = 60, m_PunchSpeedModifier = 2.5f;
    public int m_MaxEggLaidPerTurn = 3;

    public override string GetAnimMove() => GetAnimByGunType("Run");

    protected override BossRotation BuildRotation()
    {
        var laying = new EggLayingBehavior(this, m_RedEgg, m_BlueEgg) { m_MaxEggLaidPerTurn = m_MaxEggLaidPerTurn };
        var roll = new PangolinRoll(this, "run", m_PunchSpeedModifier) { rangePunching = m_RollingRange };
        // The roll object listed among the attacks is also the one named in RestsOnlyAfter, which
        // ties the rest to it.
        return new()
        {
            Opening = laying.For(1),
            Move = new MovingRandomlyBehavior(this).For(0.8f),
            Attacks = [laying.For(0.5f), laying.For(0.5f), roll],
            Rest = new IdleBehavior(this).For(0.2f, 0.8f),
            RestsOnlyAfter = roll,
            RaisesAlarm = false,
        };
    }
}
