using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>A swung anchor: it rings and shakes the view when it meets the ground, or an enemy, who only flinches.</summary>
public sealed class AnchorController : Component
{
    const float SwingDegrees = 18, SwingSeconds = 0.5f, ShakeStrength = 0.35f, ShakeSpeed = 9;
    const int Shakes = 4;

    [Child] Particles m_DamFX = null!;
    [Child] SceneObject m_Anchor = null!;
    HeroController? m_Hero;

    public void StartAction(HeroController hero) => m_Hero = hero;

    protected override void OnTriggerEnter(Collider other)
    {
        if (m_Hero != null && other.Get<EnemyController>() is { IS_ALIVE: true } enemy) enemy.DoHitted(DamModel.Fresh(0));
        else if (other.Tag != GameTag.GROUND) return;

        m_DamFX.Restart();
        InGameManager.ShakeCam(ShakeStrength, Shakes, ShakeSpeed, force: true);
        m_Anchor.Wobble(SwingDegrees, SwingSeconds);
    }
}
