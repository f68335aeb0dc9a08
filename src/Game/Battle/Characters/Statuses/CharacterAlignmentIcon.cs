namespace Gildrun.Battle.Characters;

/// <summary>One status on a hero: its picture, and a ring that drains with its time.</summary>
public sealed class CharacterAlignmentIcon : Component
{
    [Child] Ring m_ProgressImage = null!;

    public AlignmentStatus m_BuffType;

    /// <summary>Its time also runs while its hero is out of play.</summary>
    public bool m_RunWhenNotActive;

    /// <summary>It is over when its hero comes into play again.</summary>
    public bool m_DeactivateOnRejoin;

    float m_TimeStart;

    public float Duration { get; private set; }
    public float CurrentTime { get; private set; }
    public bool IsEnded => CurrentTime <= 0;

    public void Activate(float duration)
    {
        Duration = duration;
        CurrentTime = duration;
        m_TimeStart = Clock.Time;
        UpdateProgress(0);
    }

    public void UpdateProgress(float deltaTime)
    {
        CurrentTime -= deltaTime;
        m_ProgressImage.Fill = IsEnded ? 0 : CurrentTime / Duration;
    }

    public void EndBuff() => CurrentTime = 0;

    public void OnHeroRejoins()
    {
        if (m_DeactivateOnRejoin) EndBuff();
        else if (m_RunWhenNotActive) CurrentTime = Duration - (Clock.Time - m_TimeStart);
    }
}
