using System.Numerics;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.DevTools;

/// <summary>Plays the ball game with one device. It swings its aim over a few angles before each volley, and takes the best.</summary>
/// <param name="aims">Else it always shoots straight up, and casts nothing.</param>
sealed class BallBot(UIBouncewick panel, InputDevice device, bool aims)
{
    const float Calm = 0.4f, AimSeconds = 0.2f, NearEnough = 1.5f;

    readonly Queue<float> m_ToTry = [];
    float m_Next, m_Wanted, m_Best, m_MostWorth;
    bool m_IsAiming;

    BouncewickGameController Game => panel.bouncewickGameController;
    BouncewickPlayerController Player => Game.playerController;

    /// <summary>One frame; true when it has pressed Play.</summary>
    public bool Act()
    {
        if (Clock.Time < m_Next) return false;
        if (Game.CurrentState == BouncewickGameState.Ready)
        {
            m_Next = Clock.Time + Calm;
            return Press();
        }
        if (!Player.CanAim) m_IsAiming = false;
        else if (!m_IsAiming) Decide();
        else if (Turn() && HasTriedAll()) Shoot();
        return false;
    }

    bool Press()
    {
        if (device == InputDevice.Mouse) return Controls.Click(panel.PlayButton);
        Controls.Tap(device == InputDevice.Pad ? Key.PadA : Key.Enter);
        return true;
    }

    void Decide()
    {
        const int Crowd = 10;
        m_Next = Clock.Time + Calm;
        if (aims && Player.CurrentPlayerBullet >= Game.PlayerBulletCount && Game.Enemies.Count() >= Crowd)
        {
            if (device == InputDevice.Mouse) Controls.Click(panel.SkillButton);
            else Controls.Tap(device == InputDevice.Pad ? Key.PadX : Key.X);
            return;
        }
        m_ToTry.Clear();
        if (aims) AddAngles();
        m_Best = 0;
        m_MostWorth = 0;
        m_Wanted = m_ToTry.TryDequeue(out float first) ? first : 0;
        m_IsAiming = true;
        if (device == InputDevice.Mouse) Controls.PressPointer(panel.PointOnPage(PointAtAim()));
    }

    /// <summary>Looks where the aim leads, and goes on to the next angle; true when the best is found and aimed at.</summary>
    bool HasTriedAll()
    {
        if (m_Wanted == m_Best && m_ToTry.Count == 0) return true;
        if (Worth(m_Wanted) is var worth && worth > m_MostWorth) (m_MostWorth, m_Best) = (worth, m_Wanted);
        m_Wanted = m_ToTry.TryDequeue(out float next) ? next : m_Best;
        if (device == InputDevice.Mouse) Controls.MovePointer(panel.PointOnPage(PointAtAim()));
        return false;
    }

    // Beside a wall there is little room to drag to.
    Vector2 PointAtAim()
    {
        const float Reach = 2, HalfBoard = 2.9f;
        var way = Maths.Direction(m_Wanted + 90);
        float room = HalfBoard - MathF.Sign(way.X) * (Player.ShootPosition.X - Game.Position.X);
        return Player.ShootPosition + way * MathF.Min(Reach, room / MathF.Max(MathF.Abs(way.X), 0.01f));
    }

    /// <summary>Brings the aim there; true when it is.</summary>
    bool Turn()
    {
        if (device == InputDevice.Mouse)
        {
            m_Next = Clock.Time + AimSeconds;
            return Player.canShoot;
        }
        if (device == InputDevice.Pad)
        {
            Controls.PadStick = Maths.Direction(m_Wanted + 90);
            return MathF.Abs(Player.angle - m_Wanted) < NearEnough;
        }
        float left = m_Wanted - Player.angle;
        Hold(Key.Left, left > NearEnough);
        Hold(Key.Right, left < -NearEnough);
        return MathF.Abs(left) <= NearEnough;
    }

    void Shoot()
    {
        if (device == InputDevice.Mouse) Controls.ReleasePointer(Controls.Pointer);
        else Controls.Tap(device == InputDevice.Pad ? Key.PadA : Key.Space);
        Controls.PadStick = Vector2.Zero;
        m_IsAiming = false;
        m_Next = Clock.Time + Calm;
    }

    static void Hold(Key key, bool isHeld)
    {
        if (isHeld && !Controls.Held(key)) Controls.Press(key);
        if (!isHeld && Controls.Held(key)) Controls.Release(key);
    }

    void AddAngles()
    {
        const int Angles = 9;
        const float Widest = 64;
        for (int step = 0; step < Angles; step++) m_ToTry.Enqueue((step - Angles / 2) * Widest * 2 / (Angles - 1) + Dice.Range(-4f, 4f));
    }

    /// <summary>How many enemies the first bounces would meet; those near the wall count more.</summary>
    float Worth(float angle)
    {
        const int Bounces = 6;
        const float Far = 40;
        float worth = 0;
        var flight = new BouncewickFlight(Player.ShootPosition, Maths.Direction(angle + 90));
        for (int bounce = 0; bounce < Bounces; bounce++)
        {
            float left = Far;
            if (flight.Fly(ref left) is not { } met) break;
            if (met.Collider.Get<BouncewickEnemyController>() is { } enemy)
                worth += 1 + Game.GetCoordinatesByPosition(enemy.realPosition).Row * 0.15f;
        }
        return worth;
    }
}
