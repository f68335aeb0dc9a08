using System.Numerics;

namespace Gildrun.Battle.Characters;

/// <summary>What heroes and enemies share: the flags that an attacker reads first, and the short states that it may impose.</summary>
public abstract class CharacterBase : Component
{
    public PlayTeam m_PlayTeam = PlayTeam.Team_B;
    public float m_MaxKnockbackSpeed = 15;
    public float m_SqrMaxKnockbackRange = 1;

    public bool IS_ALIVE { get; set; }
    public bool IS_PAUSE { get; protected set; }
    public bool IS_SLEEPING { get; protected set; }
    public bool IS_BLINDING { get; protected set; }
    public bool IS_KNOCKING_BACK { get; protected set; }
    public bool CAN_FOCUS { get; set; }
    public bool CAN_HITTED { get; set; } = true;

    protected Vector2 KnockbackStart { get; set; }

    protected bool IsKnockedFarEnough => IS_KNOCKING_BACK && Vector2.DistanceSquared(Position, KnockbackStart) >= m_SqrMaxKnockbackRange;

    public virtual bool CanHitted() => IS_ALIVE;

    /// <summary>Whether a touch can hurt it now.</summary>
    public bool CanImpact() => IS_ALIVE && CAN_HITTED;

    /// <summary>Whether it may be chosen as a target.</summary>
    public bool CanFocus() => IS_ALIVE && CAN_FOCUS;

    /// <summary>Where its damage numbers appear.</summary>
    public virtual Vector2 GetTextFXPosition() => Position + new Vector2(0, 1.2f);

    public virtual void DoPause() => IS_PAUSE = true;

    public virtual void DoResume() => IS_PAUSE = false;

    public virtual void DoSleepStart(float timeSleep)
    {
        if (!IS_ALIVE) return;
        IS_SLEEPING = true;
        After(nameof(DoSleepEnd), timeSleep, DoSleepEnd);
    }

    public virtual void DoSleepEnd()
    {
        CancelCalls(nameof(DoSleepEnd));
        IS_SLEEPING = false;
    }

    public virtual void DoBlindStart(float timeBlind)
    {
        if (!IS_ALIVE) return;
        IS_BLINDING = true;
        After(nameof(DoBlindEnd), timeBlind, DoBlindEnd);
    }

    public void DoBlindEnd()
    {
        CancelCalls(nameof(DoBlindEnd));
        IS_BLINDING = false;
    }
}
