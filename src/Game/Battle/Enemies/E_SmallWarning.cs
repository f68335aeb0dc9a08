using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>A mark on a spot where something is about to happen: it calls back when the moment has come, and returns to the pool.</summary>
public sealed class E_SmallWarning : Component
{
    public Action<SceneObject>? m_OnEventPlay;
    public float m_LifeTime, m_TimeToPlayEvent;

    [Child] Particles m_EffectParticle = null!;

    public void Deploy(float timeScale = 1)
    {
        CancelCalls();
        m_EffectParticle.Speed = timeScale;
        m_EffectParticle.Restart();
        CallAfter(m_TimeToPlayEvent, PlayEvent);
        CallAfter(m_LifeTime, End);
    }

    public void ClearCallback() => m_OnEventPlay = null;

    public void End()
    {
        ClearCallback();
        if (IsLive) TrashMan.despawn(Object);
    }

    void PlayEvent() => m_OnEventPlay?.Invoke(Object);

    void CallAfter(float seconds, Action call)
    {
        if (seconds > 0) After(nameof(Deploy), seconds, call);
        else call();
    }
}
