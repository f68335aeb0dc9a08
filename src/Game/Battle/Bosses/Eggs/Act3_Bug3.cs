/*
 * Alternates random walks of 0.8 seconds with stops of 0.5 for laying. There is no Rest, so
 * BossRotation.After goes from laying straight back to walking, also after the opening, which is
 * the same behaviour given a full second.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>A beetle that scuttles about and lays eggs at every stop.</summary>
public sealed class Act3_Bug3 : BossController
{
    public Template? m_RedEgg, m_BlueEgg;
    public int m_MaxEggLaidPerTurn = 3;

    public override string GetAnimIdle() => GetAnimMove();

    protected override BossRotation BuildRotation()
    {
        var laying = new EggLayingBehavior(this, m_RedEgg, m_BlueEgg) { m_MaxEggLaidPerTurn = m_MaxEggLaidPerTurn };
        return new()
        {
            Opening = laying.For(1),
            Move = new MovingRandomlyBehavior(this).For(0.8f),
            Attacks = [laying.For(0.5f)],
            RaisesAlarm = false,
        };
    }
}
