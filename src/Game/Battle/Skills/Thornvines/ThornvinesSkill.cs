namespace Gildrun.Battle.Skills;

/// <summary>A hedge that bursts out of the ground around the hero.</summary>
public sealed class ThornvinesSkill : PerkSkill
{
    protected override int Shots => 1;

    protected override void Fire(int index) => Spawn<Thornvines>(m_Hero.Position, Size)?.Deploy();
}
