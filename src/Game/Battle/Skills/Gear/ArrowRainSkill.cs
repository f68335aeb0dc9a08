using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Lets arrows pour down on any enemy in sight, or somewhere near the hero.</summary>
public sealed class ArrowRainSkill : HeroEquipmentPerkSkill
{
    const float Nearest = 1, Farthest = 3;

    public Template? m_Rain;

    Template? m_ArrowRainPrefab;

    public override void LoadPrefabs() => m_ArrowRainPrefab = Pooled(m_Rain);

    protected override void Fire(Vector2 position)
    {
        var place = m_Hero.GetRandomEnemy(detect_value) is { } enemy
            ? Foes.MiddleOf(enemy)
            : position + Dice.Direction * Dice.Range(Nearest, Farthest);
        SkillProjectile.Spawn<ArrowRain>(m_ArrowRainPrefab, m_Hero, perkName, Stat.dmgRatio, place, scale: 1)?.Strike(Stat.duration);
    }
}
