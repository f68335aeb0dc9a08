namespace Gildrun.Battle.Bosses;

/// <summary>The dragon fills its lungs while a lane shows where the flame will begin, and then breathes.</summary>
public sealed class GreatDragonBreathBehavior : WaitAndDoStuffBehavior
{
    const float LaneLength = 7, LaneWidth = 1.6f;

    /// <summary>Makes the flame.</summary>
    public Func<GreatDragonBreath?>? OnBreath;

    readonly GreatDragonBoss m_Dragon;
    readonly string m_StartClip;

    GreatDragonBreath? m_Flame;

    public GreatDragonBreathBehavior(GreatDragonBoss boss, string animationName, float breathTime) : base(boss, animationName, breathTime)
    {
        m_Dragon = boss;
        m_StartClip = $"{animationName}_start";
        OnDoSomething = Breathe;
    }

    public override void Tick()
    {
        if (m_Boss.m_Signs.ShowsLane) m_Boss.m_Signs.PointLane(Maths.Direction(m_Dragon.FlameAngles.Start), LaneLength, LaneWidth);
    }

    protected override void Begin()
    {
        m_Boss.m_Signs.ShowLane(m_Boss.GetFirePoint(), Figure.SecondsOf(m_StartClip));
        BossSounds.WindUp();
        Tick();
    }

    // A dragon that dies in mid-breath takes its flame with it.
    protected override void TidyUp()
    {
        base.TidyUp();
        m_Boss.m_Signs.HideLane();
        if (m_Flame is { } flame && flame.m_Owner == m_Boss) flame.ForceEnd();
        m_Flame = null;
    }

    void Breathe()
    {
        m_Boss.m_Signs.HideLane();
        m_Flame = OnBreath?.Invoke();
    }
}
