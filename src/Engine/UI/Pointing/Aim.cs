namespace Gildrun.Engine;

/// <summary>
/// Where the player's next press goes, by the pointer or by the keys. What has come there by itself, or has changed, answers once he can have
/// seen it, and if it takes something, only after a pause in his presses. Where he has gone himself, he need not pause, and what is free answers
/// at once.
/// </summary>
sealed class Aim
{
    const float Never = float.MinValue;
    const float SecondsToSee = 0.4f, SecondsOfPause = 0.9f;

    float m_CameAt = Never, m_WentAt = Never, m_PressedAt = Never;

    public SceneObject? Target { get; private set; }

    /// <summary>Whether a press would count now.</summary>
    public bool IsReady => HasPaused || (Takes ? IsSeen && IsMeant : IsSeen || IsMeant);

    bool Takes => Target?.Get<Button>() is { Takes: true };

    // Since when it has been there as it is.
    float Since => MathF.Max(m_CameAt, Target?.Get<Button>()?.ChangedAt ?? Never);

    bool IsSeen => Clock.RealTime >= Since + SecondsToSee;

    // He has gone there, or has been heard there, since it is what it is.
    bool IsMeant => m_WentAt > Since;

    // Since it has come, he has looked for so long, and pressed nothing.
    bool HasPaused => Clock.RealTime >= MathF.Max(Since, m_PressedAt) + SecondsOfPause;

    /// <summary>Whether a control has just let a press pass because of what it takes, and is not ready yet.</summary>
    public bool Refuses(Pressable control) => ReferenceEquals(Target, control.Object) && Takes && m_PressedAt > Since && !IsReady;

    /// <summary>The player has gone there himself, or has only come by it on his way.</summary>
    public void GoTo(SceneObject? target, bool isMeant = true) =>
        (Target, m_CameAt, m_WentAt) = (target, Never, isMeant ? Clock.RealTime : Never);

    /// <summary>It has come there by itself.</summary>
    public void Meet(SceneObject? target, float since) => (Target, m_CameAt) = (target, since);

    /// <summary>Whether a press that comes now counts.</summary>
    public bool Press()
    {
        bool isReady = IsReady;
        if (isReady) m_WentAt = Clock.RealTime;
        EndPress();
        return isReady;
    }

    /// <summary>A pause begins only when the press is over.</summary>
    public void EndPress() => m_PressedAt = Clock.RealTime;

    public void Forget()
    {
        m_WentAt = m_PressedAt = Never;
        Meet(null, Never);
    }
}
