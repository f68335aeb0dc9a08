using Gildrun.Battle.Run;

namespace Gildrun.Battle.Characters;

/// <summary>A decoy that draws every mob to itself while it is shown.</summary>
public sealed class HeroForcedIllusionController : Component
{
    [Child] public ZombieTargetAttack m_ZombieTargetAttack = null!;

    protected override void OnEnable()
    {
        InGameManager.AddHeroForcedIllusion(this);
        InGameManager.NotifyChangeEnemiesTarget();
    }

    protected override void OnDisable()
    {
        InGameManager.RemoveHeroForcedIllusion(this);
        InGameManager.NotifyChangeEnemiesTarget();
    }
}
