using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Skills;

/// <summary>The health of a helper whom enemies go for.</summary>
public class DecoyHealth : CompanionHealth
{
    [Child] public ZombieTargetAttack m_Target = null!;

    public override void DoImmortal(float seconds)
    {
        base.DoImmortal(seconds);
        m_Target.CAN_ATTACK = !IS_IMMORTAL;
    }

    protected override void OnFrame() => m_Target.CAN_ATTACK = !IS_IMMORTAL;
}
