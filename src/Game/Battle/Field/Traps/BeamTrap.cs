using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>A beam that stands up from its object and goes on and off. It burns only once it has warmed up.</summary>
public sealed class BeamTrap : TrapDPS
{
    const float WarmUpSeconds = 1, Width = 0.2f;

    public float m_TimeDelayStart, m_TimeOn = 2, m_TimeOff = 2, m_Height = 4;

    /// <summary>What it deals in the first world.</summary>
    public float m_BaseDam = 20;

    public bool AUTO_ON_OFF = true;

    [Child] BoxCollider m_Ray = null!;
    [Child] LaserBeamController m_DisplayEffect = null!;
    [Child] Line m_Warning = null!;

    Vector2 Tip => Object.ToWorldPoint(new Vector2(0, m_Height));

    public override void ActiveTrap()
    {
        base.ActiveTrap();
        Rest();
        After(nameof(DoOn), m_TimeDelayStart, DoOn);
    }

    /// <summary>It is part of the level, and stays.</summary>
    public override void EndTrap() { }

    public void DoOn()
    {
        if (AUTO_ON_OFF) After(nameof(DoOff), m_TimeOn, DoOff);
        m_Warning.Show();
        m_Warning.Connect(Position, Tip);
        After(nameof(EnableDam), WarmUpSeconds, EnableDam);
    }

    public void DoOff()
    {
        Rest();
        if (AUTO_ON_OFF) After(nameof(DoOn), m_TimeOff, DoOn);
    }

    /// <summary>Fits the burning area to another height.</summary>
    public void UpdateSize()
    {
        m_Ray.Size = new Vector2(Width, m_Height);
        m_Ray.Offset = new Vector2(0, m_Height / 2);
    }

    protected override void CalcDam() => m_Dam = m_BaseDam * GameDataManager.getInstance().m_EnemyDMGScaleStats;

    protected override void OnCreate()
    {
        UpdateSize();
        m_Ray.Enabled = false;
    }

    protected override void OnStart() => ActiveTrap();

    protected override void OnHeroEnter(HeroController hero) => Strike(hero);

    void EnableDam()
    {
        m_Warning.Hide();
        m_DisplayEffect.StartBeam(Position, Tip);
        m_Ray.Enabled = true;
    }

    void Rest()
    {
        CancelCalls();
        m_Warning.Hide();
        m_DisplayEffect.StopBeam();
        m_Ray.Enabled = false;
    }
}
