namespace Gildrun.Battle.Characters;

/// <summary>The dust that a hero raises when he jumps and when he lands.</summary>
public sealed class FXHeroTrail : Component
{
    [Child] SceneObject m_Jump = null!;
    [Child] SceneObject m_Fall = null!;

    public void PlayJumpFX() => m_Jump.Replay();

    public void PlayLandingFX() => m_Fall.Replay();
}
