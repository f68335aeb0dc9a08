namespace Gildrun.Battle.Skills;

/// <summary>The evolved chakram: every disc goes for the nearest target, and splits where it strikes.</summary>
public sealed class ShadowEdgeSkill : ChakramSkill
{
    /// <summary>The splits that each disc starts with.</summary>
    public int m_CloneTime = 2;

    protected override void Fire(int index) => SpawnChakram(FirstAimedOthersAnywhere(0, m_Hero.Position), m_CloneTime);
}
