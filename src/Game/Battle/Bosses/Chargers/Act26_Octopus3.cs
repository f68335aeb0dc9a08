namespace Gildrun.Battle.Bosses;

/// <summary>An octopus, which charges three times over or, twice as often, calls a rain of arrows. It never fires its gun.</summary>
public sealed class Act26_Octopus3 : BossController
{
    public Template? m_OctopusArrowRainPrefab;
    public float m_ArrowRainStartTime = 1.3f, m_ArrowRainChaseTime = 7;

    protected override string FireBone => "forearm_l";

    protected override BossRotation BuildRotation()
    {
        var rain = new ArrowRainBehavior(this, "skill2", m_OctopusArrowRainPrefab, m_ArrowRainStartTime, m_ArrowRainChaseTime);
        return Chasing(new PunchTowardBehavior(this, "skill1", 2.5f) { m_PunchTime = 3, StopsAtWalls = true }, rain, rain);
    }
}
