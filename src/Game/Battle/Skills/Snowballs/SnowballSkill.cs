using Gildrun.Battle.Characters;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Rolls a snowball at the nearest target, or where the hero walks. The level's speed is a multiple of his own.</summary>
public sealed class SnowballSkill : HeroUniqueSkill
{
    public Template? m_SnowballPrefab;

    public override void LoadPrefabs() => Pooled(m_SnowballPrefab);

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.dmgRatio += MathF.Max(0, Gear.m_IceDmgIncrease);
    }

    public override void UseSkill()
    {
        if (!MayUse || !m_Hero.IS_ALIVE) return;
        var direction = FindTarget() is { } target ? (target.Position - m_Hero.Position).Normalized() : m_Hero.m_MoveDirection;
        SoundConfig.getInstance().PlaySoundMysticalArrow();
        SkillProjectile.Spawn<SnowballBullet>(m_SnowballPrefab, m_Hero, perkName, Stat.dmgRatio, m_Hero.Position, 0)
            ?.StartMove(direction, Gear.m_MoveSpeed * Stat.speed, Stat.range, Size);
        EnterCooldown();
    }
}
