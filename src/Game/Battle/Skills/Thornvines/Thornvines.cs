using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>Vines that prick the enemies among them while they grow and withdraw.</summary>
public sealed class Thornvines : SkillProjectile
{
    [Child] Particles m_ThornvineAnimation = null!;

    public void Deploy() => Begin(m_ThornvineAnimation.Duration);

    // All vines share one id, which nothing else draws: an enemy is pricked once in its life.
    public override void ResetData() { }

    protected override void OnTouch(CharacterBase foe)
    {
        if (foe is EnemyController) Hit(foe);
    }
}
