namespace Gildrun.Battle.Skills;

/// <summary>The evolved pumpkin: every volley is a big one.</summary>
public sealed class SuperHellPumpkinBombSkill : PumpkinBombSkill
{
    protected override void DoThrow() => ThrowVolley(isSuper: true);
}
