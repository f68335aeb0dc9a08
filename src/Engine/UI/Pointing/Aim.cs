namespace Gildrun.Engine;

/// <summary>
/// Where the player's next press goes, by the pointer or by the keys. What has come there by itself, or takes more than before, has not
/// been seen yet, and answers no press that was meant for what stood there.
/// </summary>
sealed class Aim
{
    // The second click of a double click is quicker than the eye, and nobody pays for what he has not had the time to read.
    const float SecondsToSee = 0.3f, SecondsToRead = 1;

    // Who presses his way through rewards and pages, up to three times in two seconds, does not read what a button has become.
    const float SecondsOfPause = 0.9f;

    float m_Since, m_RefusedAt;
    bool m_IsLed;

    public Aim() => Forget();

    public SceneObject? Target { get; private set; }

    /// <summary>Whether a press that was not meant would cost the player something.</summary>
    bool Takes => Target?.Get<Button>() is { Takes: true };

    /// <summary>Whether a press would count now.</summary>
    public bool IsReady
    {
        get
        {
            float changed = Target?.Get<Button>()?.ChangedAt ?? float.MinValue;
            if (m_IsLed && m_Since >= changed) return true;

            float now = Clock.RealTime, since = MathF.Max(m_Since, changed);
            return Takes ? now >= since + SecondsToRead && now >= m_RefusedAt + SecondsOfPause : now >= since + SecondsToSee;
        }
    }

    /// <summary>Whether a control has just let a press pass because of what it takes, and is not ready yet.</summary>
    public bool Refuses(Pressable control) =>
        ReferenceEquals(Target, control.Object) && m_RefusedAt >= m_Since && Takes && !IsReady;

    /// <summary>The player has gone there himself.</summary>
    public void Lead(SceneObject? target) => Set(target, Clock.RealTime, isLed: true);

    /// <summary>It has come there by itself.</summary>
    public void Meet(SceneObject? target, float since) => Set(target, since, isLed: false);

    /// <summary>Whether a press that comes now counts.</summary>
    public bool Press()
    {
        bool isReady = IsReady;
        if (!isReady) m_RefusedAt = Clock.RealTime;
        return isReady;
    }

    public void Forget()
    {
        m_RefusedAt = float.MinValue;
        Meet(null, float.MinValue);
    }

    void Set(SceneObject? target, float since, bool isLed)
    {
        Target = target;
        m_Since = since;
        m_IsLed = isLed;
    }
}
