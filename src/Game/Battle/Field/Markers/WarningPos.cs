using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Field;

/// <summary>Warns, on the lower edge of the view, where an enemy is about to come in.</summary>
public sealed class WarningPos : Component
{
    const float LingerSeconds = 0.5f;

    /// <summary>How far above the edge it stands.</summary>
    public float m_Offset = 0.5f;

    [Child] SceneObject m_Sign = null!;
    EnemyController? m_Zombie;
    float m_WarnedX;

    public bool IsWarning => m_Sign.Active;

    /// <summary>A warning ends with its enemy, if it has one.</summary>
    public void SetEnemy(EnemyController? enemy) => m_Zombie = enemy;

    public void ShowWarning(Vector2 position)
    {
        CancelCalls();
        m_WarnedX = position.X;
        m_Sign.Show();
    }

    public void HideWarning() => After(nameof(HideWarning), LingerSeconds, m_Sign.Hide);

    protected override void OnLateFrame()
    {
        if (m_Zombie is { m_CurrentState: ZombieState.Die }) m_Sign.Hide();
        if (Camera.Main is { } camera) m_Sign.Position = new Vector2(m_WarnedX, camera.View.Min.Y + m_Offset);
    }
}
