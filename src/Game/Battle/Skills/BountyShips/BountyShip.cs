using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>A ship that sails across the view to the right, rams each enemy once, and fires broadsides at even distances.</summary>
public sealed class BountyShip : SkillProjectile
{
    const int BallsASide = 3;

    /// <summary>How far outside the view it starts and ends.</summary>
    public float m_Offset = 3;

    /// <summary>The degrees between the balls of a broadside.</summary>
    public float m_CannonballSpread = 30;

    [Child] Figure m_ShipAnimation = null!;

    Cannons m_Cannons;
    float m_ScreenRange;
    int m_VolleysFired;

    /// <param name="ShootTimes">The volleys of one pass.</param>
    public readonly record struct Cannons(Template? Ball, int ShootTimes, float DmgRatio, float Speed, float Range);

    float NextVolleyAfter => m_Offset + m_ScreenRange * (m_VolleysFired + 1) / (m_Cannons.ShootTimes + 1);

    public void StartMove(Area view, float height, float speed, Cannons cannons)
    {
        m_Cannons = cannons;
        m_ScreenRange = view.Width;
        m_VolleysFired = 0;
        Position = new Vector2(view.Min.X - m_Offset, height);
        StartMove(Vector2.UnitX, speed, FlightTime(m_ScreenRange + 2 * m_Offset, speed));
    }

    protected override void OnFrame()
    {
        // A hero who runs along keeps it in view to its end.
        m_ShipAnimation.Opacity = FadeOut;
        float sailed = (Clock.Time - m_StartTime) * m_Speed;
        if (IS_ACTIVE && m_VolleysFired < m_Cannons.ShootTimes && sailed >= NextVolleyAfter) ShootCannons();
    }

    // A hero is rammed at each touch, and as by a skill.
    protected override DamModel HitOn(CharacterBase foe)
    {
        if (foe is not HeroController) return base.HitOn(foe);
        RenewId();
        return base.HitOn(foe) with { m_DamBySkill = true };
    }

    void ShootCannons()
    {
        m_VolleysFired++;
        SoundConfig.getInstance().PlaySoundCannon();
        for (int index = 0; index < BallsASide; index++)
        {
            var up = Vector2.UnitY.Rotated(m_CannonballSpread * (index - 1));
            Shoot(up);
            Shoot(-up);
        }
    }

    void Shoot(Vector2 direction) => Leave<PirateCannonBall>(m_Cannons.Ball, m_Cannons.DmgRatio, 1)
        ?.StartMove(direction, m_Cannons.Speed, FlightTime(m_Cannons.Range, m_Cannons.Speed));
}
