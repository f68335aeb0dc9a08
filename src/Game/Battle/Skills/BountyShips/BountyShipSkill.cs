/*
 * Reads the cannons' numbers from the config, and on a cast spawns a ship with a Cannons record
 * that holds what its broadsides need. The skill picks the height of the lane and the speeds; the
 * ship takes its start and the length of its way from the view.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Skills;

/// <summary>Calls a ship through the view at the height of the nearest target. From the second level on it fires its cannons.</summary>
public sealed class BountyShipSkill : HeroUniqueSkill
{
    const float NearHero = 5;
    const float HeightSpread = 1;
    const float NearestBlindLane = 1;
    const float FarthestBlindLane = 3;

    public Template? m_BountyShipPrefab;
    public Template? m_CannonBallPrefab;

    public float m_CannonDmgRatio = 1;
    public float m_CannonRange = 5;
    public float m_CannonSpeed = 6;

    /// <summary>
    /// Level 1 gives 0, so the ship only rams. With 2, the volleys come at one third and two thirds
    /// of the view's width.
    /// </summary>
    int ShootTimes => (int)(m_Level switch
    {
        < 2 => 0,
        2 => Named("lv2ShootTimes"),
        _ => Named("lv3ShootTimes", Named("lv2ShootTimes")),
    });

    public override void LoadPrefabs()
    {
        Pooled(m_BountyShipPrefab);
        Pooled(m_CannonBallPrefab);
    }

    public override void UseSkill() => Cast();

    protected override void LoadConfig()
    {
        m_CannonDmgRatio = Named("cannonDMG", m_CannonDmgRatio);
        m_CannonRange = Named("cannonRange", m_CannonRange);
        m_CannonSpeed = Named("cannonSpeed", m_CannonSpeed);
    }

    protected override void OnCast()
    {
        // Without a main camera no ship sails, since its path is measured from the view.
        if (Camera.Main is not { View: var view }) return;
        float ballSpeed = m_CannonSpeed * (1 + Current.m_Stat_BonusBulletSpeed);
        var cannons = new BountyShip.Cannons(m_CannonBallPrefab, ShootTimes, m_CannonDmgRatio, ballSpeed, m_CannonRange);
        SkillProjectile.Spawn<BountyShip>(m_BountyShipPrefab, m_Hero, perkName, Stat.dmgRatio, view.Min, 1)
            ?.StartMove(view, Lane() + Dice.Range(-HeightSpread, HeightSpread), Stat.speed, cannons);
    }

    float Lane()
    {
        var target = FindTarget() ?? (InGameManager.IsPVP() ? null : m_Hero.GetRandomEnemy(NearHero));
        // The random offset applies only when no target was found, as ?? binds more loosely than
        // the plus.
        return target?.Position.Y ?? m_Hero.Position.Y + Dice.Direction.Y * Dice.Range(NearestBlindLane, FarthestBlindLane);
    }
}
