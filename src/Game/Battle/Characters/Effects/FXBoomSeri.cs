/*
 * Schedules every blast up front when DoBoom is called, and a new call drops whatever is still
 * pending.
 */
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Characters;

/// <summary>A chain of explosions, about evenly spread over its time, and a great last one.</summary>
public sealed class FXBoomSeri : Component
{
    const float Unevenness = 0.2f;

    public float m_TotalTime = 2;
    public float m_DelayLastBoom = 2;
    public bool NEED_SHAKE_CAM = true;

    [Child] SceneObject[] m_ListBoomFX = [];
    [Child] SceneObject? m_LastBoomFX = null;

    public void DoBoom()
    {
        CancelCalls();
        // Counted from the start of the chain, not from its last small blast.
        After(nameof(DoLastBoom), m_DelayLastBoom, DoLastBoom);
        foreach (var (index, boom) in m_ListBoomFX.Index())
        {
            boom.Hide();
            // With ten blasts over 2 seconds, the one at index 3 goes off at 0.6, give or take
            // 0.2.
            After(nameof(Explode), m_TotalTime / m_ListBoomFX.Length * index + Dice.Range(-Unevenness, Unevenness), () => Explode(boom));
        }
    }

    public void DoLastBoom()
    {
        // Called early, it must drop its own pending call, or the great blast would come twice.
        CancelCalls(nameof(DoLastBoom));
        if (m_LastBoomFX is not null) Explode(m_LastBoomFX);
    }

    void Explode(SceneObject boom)
    {
        boom.Replay();
        if (NEED_SHAKE_CAM) InGameManager.ShakeCamBig();
    }
}
