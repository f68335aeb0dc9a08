/*
 * Builds its rotation from a charge, an arrow rain and a walk to the arena's middle, which is also
 * the opening. The walk is the way into the poison storm: m_MegaSummon stands nowhere in the
 * rotation, and ChooseAfter starts it whenever that walk was the previous behaviour. BuildRotation
 * has to run before OnAppearFinish, which sets the destination on the behaviour made there.
 */
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Bosses;

/// <summary>A ghost that charges, calls a rain of arrows, or (first of all) raises poison from the arena's middle.</summary>
public sealed class Act28_Ghost7 : BossController
{
    const string StormClip = "skill2";
    const float LongestOpeningWalk = 3;

    public Template? m_OctopusArrowRainPrefab;
    public float m_ArrowRainStartTime = 1.3f, m_ArrowRainChaseTime = 7;
    public float m_PoisonLifeTime = 5, m_RandomSummonTime = 3, m_SpiralSummonTime = 3, m_SpawnPoisonCD = 0.2f, m_ChaseSpawnCD = 0.2f;
    public int m_RandomSpawnMultiplier = 1;

    MovingTowardPosBehavior m_MovingTowardCenterBehavior = null!;
    GhostMegaSummon m_MegaSummon = null!;

    protected override string FireBone => "forearm_l";

    public override void OnAppearFinish()
    {
        // Set before the base call, so that the destination is in place for whatever that call
        // begins. Without an arena the ghost's own position serves.
        m_MovingTowardCenterBehavior.destination = ArenaPoints.Arena is { } arena ? BossFight.Centre(arena) : Position;
        base.OnAppearFinish();
    }

    protected override BossRotation BuildRotation()
    {
        m_MovingTowardCenterBehavior = new(this, 2);
        m_MegaSummon = new(this, StormClip, m_PoisonLifeTime, m_RandomSummonTime, m_SpiralSummonTime, m_RandomSpawnMultiplier)
        {
            m_SpawnWarningCD = m_SpawnPoisonCD,
            m_ChaseSpawnCD = m_ChaseSpawnCD,
        };
        var charge = new PunchTowardBehavior(this, "skill1", 2.5f) { m_PunchTime = 3, StopsAtWalls = true };
        var rain = new ArrowRainBehavior(this, StormClip, m_OctopusArrowRainPrefab, m_ArrowRainStartTime, m_ArrowRainChaseTime);
        // Only the opening walk is held to 3 seconds; as an attack the same behaviour gets no
        // limit and runs until it ends by itself.
        return Chasing(charge, rain, m_MovingTowardCenterBehavior) with { Opening = m_MovingTowardCenterBehavior.For(LongestOpeningWalk) };
    }

    protected override BossStep ChooseAfter(BossBehavior? previous) =>
        previous == m_MovingTowardCenterBehavior ? m_MegaSummon : base.ChooseAfter(previous);
}
