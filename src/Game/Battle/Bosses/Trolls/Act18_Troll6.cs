namespace Gildrun.Battle.Bosses;

/// <summary>A troll that charges three times over, or slams twice.</summary>
public sealed class Act18_Troll6 : TrollBoss
{
    protected override BossRotation BuildRotation() => RotationOf(Slams(lastHit: false), Charge(times: 3));
}
