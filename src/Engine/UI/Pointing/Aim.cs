namespace Gildrun.Engine;

/// <summary>
/// Where the player's next press goes, by the pointer or by the keys. What has come there by itself, or takes more than before, has not
/// been seen yet, and answers no press that was meant for what stood there.
/// </summary>
/// <param name="secondsOfDouble">So soon after a press, the next one is a part of it, and means nothing that has come to light meanwhile.</param>
/// <param name="secondsOfPause">Who presses on faster than that, through rewards and pages, does not read what a button has become.</param>
sealed class Aim(float secondsOfDouble = 0, float secondsOfPause = 0.9f)
{
    // Nobody pays for what he has not had the time to read.
    const float SecondsToSee = 0.3f, SecondsToRead = 1;

    // Whoever has just bought the same there means it when he presses on, but not a double click.
    const float SecondsToRepeat = 0.9f;

    // Nobody clicks on for so long without a look. He wants what is there.
    const float SecondsToInsist = 3;

    // Nor has he read a question that came up while he was on his way to something else, let alone to where he steers a fight.
    const float SecondsToAnswer = 0.5f;

    // A hand that steers by short strokes is back sooner than one that goes to a button.
    const float SecondsOfStroke = 0.4f;

    // Whoever clicks on where there is nothing, as while a page loads, has a beat of his own. Only what is clearly longer is a pause.
    const float SlowestBeat = 1.6f, BeatsOfPause = 1.3f;

    float m_Since = float.MinValue, m_PressedAt = float.MinValue, m_RefusedAt = float.MinValue, m_StrokedAt = float.MinValue, m_Beat;
    bool m_IsLed, m_IsByStep, m_WentBack;

    public SceneObject? Target { get; private set; }

    /// <summary>Whether a press would count now.</summary>
    public bool IsReady
    {
        get
        {
            if (IsStillSteering) return false;

            var button = Target?.Get<Button>();
            float changed = button?.ChangedAt ?? float.MinValue;
            if (m_IsLed && m_Since >= changed) return !IsUnread(Target) && !(button is { Takes: true } && GoesOn && !Insists(button, m_Since)) && !IsStumbledOn(button);

            float since = MathF.Max(m_Since, changed);
            return button is { Takes: true } ? IsRead(button, since) : IsSeen(button, since);
        }
    }

    /// <summary>Whether it takes something on a page that has only just opened, so that nobody can mean it yet.</summary>
    public static bool IsUnread(SceneObject? target) => target?.Get<Button>() is { Takes: true }
        && Clock.RealTime < target.GetInParent<Canvas>()?.OpenedAt + (Stick.IsOnField ? SecondsToRead : SecondsToAnswer);

    // Whoever has pressed there too early presses on without a look, and a hand that steers may come down anywhere.
    bool GoesOn => Stick.IsSteering
        ? Clock.RealTime < m_RefusedAt + SecondsOfStroke
        : m_RefusedAt >= m_Since && Clock.RealTime < m_RefusedAt + secondsOfPause;

    // The fight has stopped for a page, and the hand is back before it can have gone to anything there.
    bool IsStillSteering => Canvas.TopDialog is not null && Clock.RealTime < m_StrokedAt + SecondsOfStroke;

    // Who still walks and presses on after a fight comes by its steps to what loses something, and has not read it.
    bool IsStumbledOn(Button? button) => m_IsByStep && button is { Loses: true, Back: false }
        && Clock.RealTime < MathF.Max(m_PressedAt, m_RefusedAt) + secondsOfPause;

    /// <summary>Whether a control has just let a press pass because of what it takes, and is not ready yet.</summary>
    public bool Refuses(Pressable control) =>
        ReferenceEquals(Target, control.Object) && m_RefusedAt >= m_Since && control.Object.Get<Button>() is { Takes: true } && !IsReady;

    /// <summary>Whether a press now would be the rest of a double click that has opened the page on which this lies.</summary>
    public bool IsDoubleOn(SceneObject? target) =>
        Clock.RealTime < m_PressedAt + secondsOfDouble && target?.GetInParent<Canvas>()?.OpenedAt >= m_PressedAt;

    /// <summary>The player has gone there himself.</summary>
    /// <param name="byStep">By a key that also steers.</param>
    public void Lead(SceneObject? target, bool byStep = false)
    {
        Set(target, Clock.RealTime, isLed: true);
        m_IsByStep = byStep;
    }

    /// <summary>It has come there by itself.</summary>
    public void Meet(SceneObject? target, float since) => Set(target, since, isLed: false);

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
        m_PressedAt = Clock.RealTime;
        m_WentBack = Target?.Get<Button>() is { Back: true };
        return true;
    }

    /// <summary>A press has ended that used nothing, as a stroke that steers. A pause begins only now.</summary>
    public void Miss(bool hasSteered = false)
    {
        m_RefusedAt = Clock.RealTime;
        if (hasSteered) m_StrokedAt = m_RefusedAt;
    }

    public void Forget()
    {
        m_PressedAt = m_RefusedAt = m_StrokedAt = float.MinValue;
        m_Beat = 0;
        Meet(null, float.MinValue);
    }

    void NoteBeat()
    {
        float seconds = Clock.RealTime - MathF.Max(m_PressedAt, m_RefusedAt);
        m_Beat = seconds < SlowestBeat ? seconds : 0;
    }

    // A button that only says no for as long as he clicks would seem broken.
    bool Insists(Button button, float since) =>
        secondsOfDouble > 0 && button.Costs.ComesBack && Clock.RealTime >= since + SecondsToInsist;

    bool IsRead(Button button, float since)
    {
        if (Insists(button, since)) return true;

        // Each press that came too early begins the pause anew. So does the one that brought this here.
        float last = since >= m_PressedAt ? MathF.Max(m_PressedAt, m_RefusedAt) : m_RefusedAt;
        float pause = secondsOfPause;
        if (button.IsRepeated) pause = MathF.Min(pause, SecondsToRepeat);
        else if (!button.Costs.IsNone) pause = MathF.Max(pause, m_Beat * BeatsOfPause);
        return Clock.RealTime >= MathF.Max(since + SecondsToRead, last + pause);
    }

    bool IsSeen(Button? button, float since)
    {
        // Whoever has closed a page and presses on means to close more. For any other button, the presses that came too early count, too.
        float now = Clock.RealTime;
        bool closesOn = m_WentBack && button is not { Back: true } && now < since + SecondsToInsist;
        float pressed = closesOn ? MathF.Max(m_PressedAt, m_RefusedAt) : m_PressedAt;
        bool isDouble = since >= m_PressedAt && now < pressed + secondsOfDouble && button is not { HasBegun: true };
        return now >= since + SecondsToSee && !isDouble;
    }

    void Set(SceneObject? target, float since, bool isLed)
    {
        Target = target;
        m_Since = since;
        m_IsLed = isLed;
    }
}
