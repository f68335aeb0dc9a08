/*
 * Sends its child cannons out on each use and hands itself to them; Shoot makes one ball with this
 * skill's damage, speed and duration.
 */
using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Rolls cannons in at the edges of the view, for one ball each.</summary>
public sealed class PirateCannonSkill : HeroEquipmentPerkSkill
{
    public Template? m_Ball;

    [Child] PirateCannon[] m_Cannons = [];

    Template? m_CannonBallPrefab;

    /// <summary>
    /// SetSkill calls this before it takes the level's numbers, so nothing here may depend on Stat.
    /// </summary>
    public override void LoadPrefabs() => m_CannonBallPrefab = Pooled(m_Ball);

    public override void StopSkill()
    {
        foreach (var cannon in m_Cannons) cannon.End();
    }

    public void Shoot(Vector2 from, Vector2 direction) =>
        SkillProjectile.Spawn<PirateCannonBall>(m_CannonBallPrefab, m_Hero, perkName, Stat.dmgRatio, from, scale: 1)
            ?.StartMove(direction, Stat.speed, Stat.duration);

    protected override void Fire(Vector2 position)
    {
        foreach (var cannon in m_Cannons) cannon.Deploy(this);
    }
}
