namespace Gildrun.Engine;

/// <summary>
/// Where the player's next press goes, by the pointer or by the keys. It counts once he can have seen what is there, and has paused since
/// he pressed for something else. What has come there by itself, or takes more than before, waits for both. Where he has gone himself, he
/// has mostly done so already.
/// </summary>
sealed class Aim(bool isPointer = false)
{
    const float Never = float.MinValue;

    // To see what has come, to read what it takes, or to read a question that came up while he was on his way to something else.
    const float SecondsToSee = 0.3f, SecondsToRead = 1, SecondsToAnswer = 0.5f;

    // Who presses on faster, through rewards and pages, does not read what a button has become. Some click only once a second.
    const float SecondsOfPause = 0.9f, SecondsOfPointersPause = 1.3f;

    // Whoever clicks on where there is nothing, as while a page loads, has a beat of his own. Only what is clearly longer is a pause.
    const float SlowestBeat = 1.6f, BeatsOfPause = 1.3f;

    // Nobody clicks on for so long without a look. He wants what is there.
    const float SecondsToInsist = 3;

    // A hand that steers by short strokes is back sooner than one that goes to a button.
    const float SecondsOfStroke = 0.4f;

    float m_CameAt = Never, m_UsedAt = Never, m_MissedAt = Never, m_StrokedAt = Never, m_Beat;
    bool m_HasGoneThere, m_WentBack;

    public SceneObject? Target { get; private set; }

    /// <summary>Whether a press would count now.</summary>
    public bool IsReady => IsSeen && Clock.RealTime >= PressedOnAt + Pause && !StillSteers;

    Button? Button => Target?.Get<Button>();

    bool Takes => Button is { Takes: true };

    // Since when it has been there as it is.
    float Since => MathF.Max(m_CameAt, Button?.ChangedAt ?? Never);

    // He has gone there himself, and it has not changed since.
    bool IsChosen => m_HasGoneThere && Since == m_CameAt;

    bool IsSeen => IsChosen ? !IsUnread(Target) : Clock.RealTime >= Since + (Takes ? SecondsToRead : SecondsToSee);

    // The last press that he made without a look at what is there now.
    float PressedOnAt
    {
        get
        {
            // Who still walks and presses on after a fight comes by his steps to what loses something.
            if (!isPointer && Button is { Loses: true, Back: false }) return MathF.Max(m_UsedAt, m_MissedAt);

            // Where he has gone himself, he has looked, unless he has pressed there too early. In a fight that was a hand that steers.
            if (IsChosen) return Takes && !Insists && m_MissedAt >= m_CameAt && !Stick.IsSteering ? m_MissedAt : Never;

            // The press that brought it here was not meant for it. Whoever closes a page and presses on means to close more.
            float usedAt = m_UsedAt <= Since ? m_UsedAt : Never;
            bool goesOn = Takes || (m_WentBack && Button is not { Back: true });
            return goesOn && !Insists ? MathF.Max(usedAt, m_MissedAt) : usedAt;
        }
    }

    // Before what is free, only a double click has to be over. Whoever buys the same again means it.
    float Pause => Button switch
    {
        { Takes: true, IsRepeated: true } => SecondsOfPause,
        { Takes: true, Costs.IsNone: false } => MathF.Max(UsualPause, m_Beat * BeatsOfPause),
        { Takes: true } => UsualPause,
        { HasBegun: true } => 0,
        _ => isPointer ? Pointing.SecondsOfDouble : 0,
    };

    float UsualPause => isPointer ? SecondsOfPointersPause : SecondsOfPause;

    // A Start or a last chance that only says no for as long as he clicks would seem broken. What else costs what time does not bring back is
    // not had like that.
    bool Insists => isPointer && Clock.RealTime >= Since + SecondsToInsist
        && (!Takes || Button is { Costs.ComesBack: true } or { EndsSoon: true });

    // The hand is back from the field before it can have gone to a page that has come over it, or to what takes something beside it.
    bool StillSteers => Clock.RealTime < m_StrokedAt + SecondsOfStroke && (Takes || Canvas.TopDialog is not null);

    /// <summary>Whether it takes something on a page that has only just opened, so that nobody can mean it yet.</summary>
    public static bool IsUnread(SceneObject? target) => target?.Get<Button>() is { Takes: true }
        && Clock.RealTime < target.GetInParent<Canvas>()?.OpenedAt + (Stick.IsOnField ? SecondsToRead : SecondsToAnswer);

    /// <summary>Whether a control has just let a press pass because of what it takes, and is not ready yet.</summary>
    public bool Refuses(Pressable control) => ReferenceEquals(Target, control.Object) && m_MissedAt >= m_CameAt && Takes && !IsReady;

    /// <summary>Whether a press now would be the rest of a double click that has opened the page on which this lies.</summary>
    public bool IsDoubleOn(SceneObject? target) =>
        Clock.RealTime < m_UsedAt + Pointing.SecondsOfDouble && target?.GetInParent<Canvas>()?.OpenedAt >= m_UsedAt;

    /// <summary>The player has gone there himself.</summary>
    public void GoTo(SceneObject? target) => (Target, m_CameAt, m_HasGoneThere) = (target, Clock.RealTime, true);

    /// <summary>It has come there by itself.</summary>
    public void Meet(SceneObject? target, float since) => (Target, m_CameAt, m_HasGoneThere) = (target, since, false);

    /// <summary>Whether a press that comes now counts.</summary>
    public bool Press()
    {
        if (Target is null) NoteBeat();
        if (!IsReady)
        {
            Miss();
            return false;
        }
        if (Target is not null) m_Beat = 0;
        m_UsedAt = Clock.RealTime;
        m_WentBack = Button is { Back: true };
        return true;
    }

    /// <summary>A press has ended that used nothing, as a stroke that steers. A pause begins only now.</summary>
    public void Miss(bool hasSteered = false)
    {
        m_MissedAt = Clock.RealTime;
        if (hasSteered || Stick.IsSteering) m_StrokedAt = m_MissedAt;
    }

    public void Forget()
    {
        m_UsedAt = m_MissedAt = m_StrokedAt = Never;
        m_Beat = 0;
        Meet(null, Never);
    }

    void NoteBeat()
    {
        float seconds = Clock.RealTime - MathF.Max(m_UsedAt, m_MissedAt);
        m_Beat = seconds < SlowestBeat ? seconds : 0;
    }
}
