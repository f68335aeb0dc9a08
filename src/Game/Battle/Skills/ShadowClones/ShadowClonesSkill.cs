/*
 * Each cast spawns the level's count of clones and hands each one this skill. The clones keep
 * their own throwing rhythm and call back ShootShuriken, so a shuriken takes its damage ratio,
 * size and speed from the skill's stats at the moment of the throw, not of the cast.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Leaves shadows of the ninja that throw shurikens: the first where he stands, the others anywhere in view.</summary>
public sealed class ShadowClonesSkill : HeroUniqueSkill
{
    const float NearestInArena = 1;
    const float FarthestInArena = 3;

    public Template? m_NinjaClonePrefab;
    public Template? m_ShurikenPrefab;

    public override void LoadPrefabs()
    {
        Pooled(m_NinjaClonePrefab);
        Pooled(m_ShurikenPrefab);
    }

    public override void UseSkill() => Cast();

    /// <summary>A throw of one of its clones.</summary>
    public void ShootShuriken(Vector2 from, Vector2 direction) =>
        SkillProjectile.Spawn<Shuriken>(m_ShurikenPrefab, m_Hero, perkName, Stat.dmgRatio, from, Size)?.StartMove(direction, Speed);

    protected override void OnCast()
    {
        SoundConfig.getInstance().PlaySoundClone();
        for (int index = 0; index < Stat.projectileCount; index++)
            Summon.Spawn<NinjaClone>(m_NinjaClonePrefab, this, SpotOf(index), Duration)?.Deploy(this);
    }

    /// <summary>
    /// In PVP a later clone lands 1 to 3 units from the hero in a random direction, so that it
    /// stays near the duel; WithinWalls then corrects the spot.
    /// </summary>
    Vector2 SpotOf(int index)
    {
        if (index == 0) return m_Hero.Position;
        return WithinWalls(InGameManager.IsPVP()
            ? m_Hero.Position + Dice.Direction * Dice.Range(NearestInArena, FarthestInArena)
            : InGameManager.GetPointInsideCamera());
    }
}
