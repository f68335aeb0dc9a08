namespace Gildrun.Engine;

/// <summary>
/// Where the player's next press goes. What has come there by itself, or has changed, answers once he can have seen it, and if it takes
/// something, only after a pause in his presses. Where he has gone himself, he need not pause, and what is free answers at once.
/// </summary>
sealed class Aim
{
    /// <summary>That of the pointer, of the keys that mean "yes", and of the back key.</summary>
    public static readonly Aim Pointer = new(), Yes = new(), Back = new();

    const float Never = float.MinValue;
    const float SecondsToSee = 0.3f, SecondsOfPause = 0.9f;

    float m_CameAt = Never, m_WentAt = Never, m_PressedAt = Never;

    public SceneObject? Target { get; private set; }

    /// <summary>Whether a press would count now.</summary>
    public bool IsReady => Clock.RealTime >= AnswersAt;

    // Over a fight an ad is only asked for.
    bool Takes => Target?.Get<Button>() is { Takes: true } button && !(button.Costs.IsAd && Stick.IsSteering);

    // Since when it has been there as it is.
    float Since => MathF.Max(m_CameAt, Target?.Get<Button>()?.ChangedAt ?? Never);

    // He has gone there, or has been heard there, since it is what it is.
    bool IsMeant => m_WentAt > Since;

    float AnswersAt => (Takes, IsMeant) switch
    {
        (false, true) => m_WentAt,
        (true, false) => MathF.Max(Since, m_PressedAt) + SecondsOfPause,
        _ => Since + SecondsToSee,
    };

    /// <summary>The part of the pause that is left before a control answers, if it has let a press pass because it takes something.</summary>
    public static float PauseBefore(Pressable control) =>
        MathF.Max(Pointer.PauseAt(control.Object), MathF.Max(Yes.PauseAt(control.Object), Back.PauseAt(control.Object)));

    /// <summary>The player has gone there himself.</summary>
    public void GoTo(SceneObject? target) => (Target, m_CameAt, m_WentAt) = (target, Never, Clock.RealTime);

    /// <summary>It has come there by itself, or he has only come by it on his way.</summary>
    public void Meet(SceneObject? target, float since = Never) => (Target, m_CameAt, m_WentAt) = (target, since, Never);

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

    float PauseAt(SceneObject control) => ReferenceEquals(Target, control) && Takes && m_PressedAt > Since
        ? MathF.Max(0, AnswersAt - Clock.RealTime) / SecondsOfPause
        : 0;

    [OnReset]
    static void Reset()
    {
        foreach (var aim in (Aim[])[Pointer, Yes, Back])
        {
            aim.Meet(null);
            aim.m_PressedAt = Never;
        }
    }
}
