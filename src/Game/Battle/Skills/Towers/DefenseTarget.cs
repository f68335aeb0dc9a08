using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Something to be guarded. All targets of a battle share their health, so one only passes on what it is hit for.</summary>
public sealed class DefenseTarget : DecoyHealth
{
    const string Idle = "idle", Hitted = "hitted", Dead = "die";
    const int FlinchTrack = 5;

    [Child] Figure m_DefenseTargetAnimation = null!;

    /// <summary>Told the damage of each hit.</summary>
    public Action<float>? OnDefenseTargetHit;

    public bool IS_ALIVE { get; private set; }

    protected override bool TakesHits =>
        base.TakesHits && IS_ALIVE && !InGameManager.IS_DEFENSE_FALLEN && InGameManager.Hero is { IS_ALIVE: true };

    public void Deploy()
    {
        IS_ALIVE = true;
        m_HPBar.Show();
        m_DefenseTargetAnimation.Rest();
        m_DefenseTargetAnimation.Play(Idle, loop: true);
    }

    /// <summary>Shows the share of the common health that is left.</summary>
    public void UpdateHP(float ratio, bool updateSub) => m_HPBar.SetValue(ratio, updateSub);

    public void Die()
    {
        if (!IS_ALIVE) return;
        IS_ALIVE = false;
        m_HPBar.Hide();
        m_DefenseTargetAnimation.Play(Dead);
    }

    protected override void TakeDamage(float dam)
    {
        SoundConfig.getInstance().PlaySoundDefenseHit();
        m_DefenseTargetAnimation.Play(Hitted, track: FlinchTrack);
        OnDefenseTargetHit?.Invoke(dam);
    }
}
