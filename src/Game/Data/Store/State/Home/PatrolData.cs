using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>The patrol, which earns while the player is away.</summary>
public sealed class PatrolData
{
    public int count_claim_normal;
    public int count_quick_claim_ad;
    public int count_quick_claim_stamina;
    public int count_quick_claim_ruby;

    /// <summary>Income accrues from this moment on.</summary>
    public DateTime last_receive = MyTimeManager.Now;

    public DateTime time_reset_quick_patrol = Clock.Now;
    public int quick_patrol_time_stamina;
    public int quick_patrol_time_ad;
    public float bonus_patrol_rate;
    public List<string> list_hero_patrol = [];

    public void SetReceiveTime() => SetReceiveTime(MyTimeManager.Now);

    public void SetReceiveTime(DateTime time) => last_receive = time;

    public void ResetQuickPatrol()
    {
        quick_patrol_time_stamina = quick_patrol_time_ad = 0;
        time_reset_quick_patrol = MyTimeManager.Now;
    }

    public void ResetPatrol()
    {
        SetReceiveTime();
        ResetQuickPatrol();
    }

    public int CountTotalClaim() => count_claim_normal + CountQuickClaim();

    public int CountQuickClaim() => count_quick_claim_ad + count_quick_claim_stamina + count_quick_claim_ruby;
}

/// <summary>What a quick patrol is paid with.</summary>
public enum QuickPatrolType { Stamina, Ad, Ruby }
