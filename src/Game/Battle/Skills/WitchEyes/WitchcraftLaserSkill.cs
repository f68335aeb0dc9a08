using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Skills;

/// <summary>Keeps the witch's eye beside her. The eye times its own shots, and the skill passes that on to the button.</summary>
public sealed class WitchcraftLaserSkill : HeroUniqueSkill
{
    public Template? m_EyelaserPrefab;

    [Child] DronePerch m_WitchEyelaserPos = null!;

    /// <summary>The degrees through which a shot turns: none at the first level, a fan at the second, then whole circles.</summary>
    public float Sweep { get; private set; }

    public override void LoadPrefabs() => Pooled(m_EyelaserPrefab);

    public override void UseSkill()
    {
        if (MayUse) m_WitchEyelaserPos.Launch(m_EyelaserPrefab, this);
    }

    public void SetIsUsingSkill() => BeginUse();

    public void SetSkillEmptyState() => m_OnSetSkillStateEmpty?.Invoke();

    protected override void LoadConfig() => Sweep = m_Level switch
    {
        <= 1 => 0,
        2 => Named("spreadAngle", 90),
        _ => 360 * Math.Max(1, (int)Named("circleTimes", 2)),
    };

    protected override void Tick() => UseSkill();
}
