using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Bosses;

/// <summary>What tells of a boss's plans: its emblem, the mark before an attack, the lane of a charge, dust and tremors.</summary>
public sealed class BossSigns : Component
{
    const string EmblemFrontClip = "Icon_BossAppear_front", EmblemBackClip = "Icon_BossAppear_back", AppearEvent = "Appear";
    const string LaneClip = "Boss_Aim_PunchSkill", LockEvent = "Lock_Aim", LaneBone = "Aim_target";
    const string DustClip = "Dust_Boss";
    const float HeavyScale = 1.6f;

    public Template? m_SlamEffect, m_SummonEffect;

    [Child] Figure m_AnimAppear_Front = null!;
    [Child] Figure m_AnimAppear_Back = null!;
    [Child] Figure m_AimPunchDirectAnimation = null!;
    [Child] Figure m_DustBossPunchAnimation = null!;
    [Child] Line m_Track = null!;
    [Child] Particles m_Alarm = null!;
    [Child] Particles m_Circle = null!;

    /// <summary>How long the lane of a charge takes to show, at its own pace.</summary>
    public float LaneSeconds => m_AimPunchDirectAnimation.SecondsOf(LaneClip);

    public bool ShowsLane => m_AimPunchDirectAnimation.Object.ActiveSelf;

    /// <summary>Answers the seconds after which the boss steps out of it.</summary>
    public float PlayAppearAnim()
    {
        Play(m_AnimAppear_Back, EmblemBackClip);
        var front = Play(m_AnimAppear_Front, EmblemFrontClip);
        After(nameof(HideEmblem), front.Seconds, HideEmblem);
        return front.Clip?.TimeOf(AppearEvent) ?? 0;
    }

    /// <summary>Shows the lane for so many seconds; answers after how many it snaps shut.</summary>
    public float ShowLane(Vector2 from, float seconds)
    {
        m_AimPunchDirectAnimation.Position = from;
        var lane = Play(m_AimPunchDirectAnimation, LaneClip).AtSpeed(LaneSeconds / seconds);
        return lane.Clip?.TimeOf(LockEvent) / LaneSeconds * seconds ?? seconds;
    }

    /// <summary>Turns the arrows, and marks the ground that the run will cover up to the first wall.</summary>
    public void PointLane(Vector2 direction, float length, float width)
    {
        var from = m_AimPunchDirectAnimation.Position;
        m_AimPunchDirectAnimation.PlaceBone(LaneBone, from + direction);
        m_Track.Show();
        m_Track.Width = width;
        m_Track.Connect(from, Physics.Raycast(from, direction, length, Layer.Ground)?.Point ?? from + direction * length);
    }

    public void HideLane()
    {
        m_AimPunchDirectAnimation.Hide();
        m_Track.Hide();
    }

    public void ShowDust(Vector2 direction)
    {
        m_DustBossPunchAnimation.FacesLeft = direction.X <= 0;
        Play(m_DustBossPunchAnimation, DustClip, loop: true);
    }

    public void HideDust() => m_DustBossPunchAnimation.Hide();

    public void RaiseAlarm(Vector2 at, float delay)
    {
        m_Alarm.Position = at;
        After(nameof(RaiseAlarm), delay, m_Alarm.Show);
    }

    public void LowerAlarm()
    {
        CancelCalls(nameof(RaiseAlarm));
        m_Alarm.Hide();
    }

    /// <summary>A circle around the boss's feet, or another place, that is full after so many seconds.</summary>
    public void ShowCircle(float seconds, Vector2? at = null)
    {
        m_Circle.Position = at ?? Position;
        m_Circle.Show();
        m_Circle.Speed = m_Circle.Duration / MathF.Max(seconds, Clock.PhysicsStep);
    }

    public void HideCircle() => m_Circle.Hide();

    /// <summary>Something has struck the ground.</summary>
    public void Slam(Vector2 at, bool heavy = false)
    {
        OneShot.Play(m_SlamEffect, at, heavy ? HeavyScale : 1);
        BossSounds.Slam();
        if (heavy) InGameManager.ShakeCamBig();
        else InGameManager.ShakeCamSmall();
    }

    public void HideAll()
    {
        CancelCalls();
        foreach (var sign in Object.Children) sign.Hide();
    }

    protected override IEnumerable<string> Check() =>
    [
        .. m_AnimAppear_Front.Lacks(EmblemFrontClip), .. m_AnimAppear_Back.Lacks(EmblemBackClip),
        .. m_AimPunchDirectAnimation.Lacks(LaneClip), .. m_DustBossPunchAnimation.Lacks(DustClip),
    ];

    static ClipPlay Play(Figure figure, string clip, bool loop = false)
    {
        figure.Show();
        figure.Rest();
        return figure.Play(clip, loop, blend: 0);
    }

    void HideEmblem()
    {
        m_AnimAppear_Front.Hide();
        m_AnimAppear_Back.Hide();
    }
}
