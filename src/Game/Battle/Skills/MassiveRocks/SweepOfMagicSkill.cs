namespace Gildrun.Battle.Skills;

/// <summary>The boulder that shoots mystical arrows. It keeps the size that it set out with.</summary>
public sealed class SweepOfMagicSkill : ThornBallSkill
{
    public override void OnRangeChanged() { }
}
