/*
 * Chases by a rotation that holds nothing but its move, while two clocks run beside it, both
 * started in OnAppearFinish. UpdateAI counts m_SinceSpray up to the next spray, and the IDrip
 * coroutine leaves a puddle every second for as long as the boss lives. WaitForSpray resets the
 * count and the alarm together, which keeps the mark in step with the shot.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>A flying eye that never stops chasing, drips poison all the way and spits a spray of it every few seconds.</summary>
public sealed class Act3_Eyebat4 : BossController
{
    const int Drops = 6, PuddleBin = 20;
    const float DripEvery = 1, PuddleSeconds = 9, AlarmLead = 0.5f;

    public Template? m_PoisonTrail, m_PoisonBullet;
    public float m_BulletMinSpeed = 3, m_BulletMaxSpeed = 9, m_SpreadShootAngle = 45, m_TimeToShoot = 3;

    /// <summary>Where it drips, if not at its feet.</summary>
    [Child] SceneObject? m_PoisonSpawnPoint = null;

    float m_SinceSpray;

    public override string GetAnimMove() => GetAnimIdle();

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        GamePrefabManager.CreateRecyleBin(m_PoisonTrail, PuddleBin);
    }

    public override void OnAppearFinish()
    {
        base.OnAppearFinish();
        WaitForSpray();
        Run(IDrip());
    }

    /// <summary>
    /// Without attacks or a rest, BossRotation.After answers the move each time, and with no
    /// seconds given it has no time limit.
    /// </summary>
    protected override BossRotation BuildRotation() => new() { Move = new MovingBehavior(this) };

    protected override void UpdateAI()
    {
        base.UpdateAI();
        if ((m_SinceSpray += Clock.Delta) < m_TimeToShoot) return;
        ShootPoisonBullet();
        // The wait starts over even if there was no live target to spray at.
        WaitForSpray();
    }

    void WaitForSpray()
    {
        m_SinceSpray = 0;
        m_Signs.LowerAlarm();
        // With 3 seconds between sprays the mark shows after 2.5. The call before it cancels a
        // mark still pending, so that only the new one is due.
        m_Signs.RaiseAlarm(GetTextFXPosition(), m_TimeToShoot - AlarmLead);
    }

    void ShootPoisonBullet()
    {
        if (LiveTarget is not { } target) return;
        float aim = (target.Position - GetFirePoint()).Angle();
        for (int i = 0; i < Drops; i++)
        {
            // At a spread of 45, a drop leaves within 22.5 degrees of the aim.
            var direction = Maths.Direction(aim + Dice.Range(-0.5f, 0.5f) * m_SpreadShootAngle);
            EyebatPoisonBullet.Spit(m_PoisonBullet, this, GetFirePoint(), direction, Dice.Range(m_BulletMinSpeed, m_BulletMaxSpeed));
        }
        BossSounds.Shot();
    }

    IEnumerator<Wait> IDrip()
    {
        while (IS_ALIVE)
        {
            LeavePuddle(m_PoisonTrail, PuddleSeconds, m_PoisonSpawnPoint);
            yield return Wait.Seconds(DripEvery);
        }
    }
}
