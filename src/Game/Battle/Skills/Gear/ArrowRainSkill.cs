/*
 * Each Fire drops a single rain, placed by falling back from an opposing hero in range to a random
 * enemy, and then to a spot near the given position.
 */
using System.Numerics;
using Gildrun.Battle.Characters;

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
        CharacterBase? target = m_Hero.GetClosestEnemyHeroInRadius(detect_value);
        target ??= m_Hero.GetRandomEnemy(detect_value);
        // Without a target the rain lands 1 to 3 units away, in a random direction.
        var place = target != null
            ? Foes.MiddleOf(target)
            : position + Dice.Direction * Dice.Range(Nearest, Farthest);
        SkillProjectile.Spawn<ArrowRain>(m_ArrowRainPrefab, m_Hero, perkName, Stat.dmgRatio, place, scale: 1)?.Strike(Stat.duration);
    }
}
