namespace Gildrun.Battle.Enemies;

/// <summary>An attack that is charging up: a growing core, sparks around it, and waves that run in.</summary>
public sealed class ChargeFX : Component
{
    const float HidesEarlyBy = 0.05f, CoreLingers = 0.25f, CoreLingersWithSparks = 0.75f;

    [Child] Particles m_Trail = null!;
    [Child] Particles m_Seed = null!;
    [Child] Particles m_Center = null!;
    float m_CenterSpeed, m_SeedSpeed;

    Particles[] Parts => field ??= [m_Trail, m_Seed, m_Center];

    public void StartCharge()
    {
        CancelCalls();
        foreach (var part in Parts) part.Restart();
    }

    /// <summary>Fits it to a time of charging, just before whose end it goes by itself.</summary>
    /// <param name="keepsSparks">Only the waves go then, and the core stays a while longer.</param>
    public void SetLifeTime(float seconds, float simulateRate = 1, bool keepsSparks = false, bool quickensSparks = false)
    {
        SetLifeTimeAll(seconds - HidesEarlyBy, simulateRate);
        if (quickensSparks) m_Seed.Speed = m_SeedSpeed * simulateRate;
        After(nameof(HideCharge), seconds - HidesEarlyBy, keepsSparks ? HideTrail : HideCharge);
    }

    /// <summary>Fits it to a time of charging, and leaves its end to the caller.</summary>
    public void SetLifeTimeAll(float seconds, float simulateRate)
    {
        m_Center.Lifetime = seconds;
        m_Center.Speed = m_CenterSpeed * simulateRate;
    }

    public void HideCharge()
    {
        m_Trail.Clear();
        m_Seed.Clear();
        After(nameof(EndCharge), CoreLingers, EndCharge);
    }

    public void HideTrail()
    {
        m_Trail.Clear();
        After(nameof(EndCharge), CoreLingersWithSparks, EndCharge);
    }

    public void EndCharge() => m_Center.Stop();

    public void CompleteHide() => m_Center.Clear();

    public void ResetCharge()
    {
        m_Center.Speed = m_CenterSpeed;
        m_Seed.Speed = m_SeedSpeed;
    }

    public void StopAll()
    {
        foreach (var part in Parts) part.Stop();
    }

    protected override void OnCreate()
    {
        m_CenterSpeed = m_Center.Speed;
        m_SeedSpeed = m_Seed.Speed;
    }
}
