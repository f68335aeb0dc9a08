using System.Numerics;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>The great dragon of ice. Its ultimate is a storm of icicles, which waits for its next choice outside a rage.</summary>
public sealed class GreatIceDragon_BossSlayer : GreatDragonBoss
{
    const int IcicleBin = 15;

    /// <summary>The looks that an icicle may have.</summary>
    public Template[] m_IciclePrefabs = [];

    /// <summary>The icicles of a wave, and the waves of a storm.</summary>
    public int m_RandomAttackCount = 15, m_RandomAttackTimes = 5;

    GreatDragonIcicleBehavior m_IcicleBehavior = null!;

    /// <summary>A storm is due.</summary>
    public bool m_CanDoUltimate { get; private set; }

    protected override bool ClocksRun => true;

    protected override bool CanBeginUltimate => !m_CanDoUltimate;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        foreach (var icicle in m_IciclePrefabs) GamePrefabManager.CreateRecyleBin(icicle, IcicleBin);
    }

    public override void ResetData()
    {
        base.ResetData();
        m_CanDoUltimate = false;
    }

    protected override BossRotation BuildRotation()
    {
        m_IcicleBehavior = new(this, RoarClip, m_RandomAttackCount, m_RandomAttackTimes) { OnSummonIcicle = SpawnIcicle };
        return base.BuildRotation();
    }

    protected override BossBehavior[] BuildRageCycle() => [.. RageVolleys("great_ice_dragon_rage")];

    protected override void DoUltimate() => m_CanDoUltimate = true;

    protected override BossBehavior ChooseOutsideRage()
    {
        if (!m_CanDoUltimate) return base.ChooseOutsideRage();
        m_CanDoUltimate = false;
        m_SkillCounter = 0;
        return m_IcicleBehavior;
    }

    protected override IEnumerable<string> Check() => m_IciclePrefabs.Length == 0 ? ["the dragon has no icicles"] : base.Check();

    void SpawnIcicle(Vector2 pos) => SkyfallAttack.Drop(Dice.Pick(m_IciclePrefabs), pos, owner: this);
}
