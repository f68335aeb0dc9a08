using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;

namespace Gildrun.Battle.Field;

/// <summary>Stabs the hero for as long as he stands on it.</summary>
public sealed class SpikeTrap : TrapDPS
{
    protected override void CalcDam() =>
        m_Dam = GameConfigManager.getInstance().CF_BASE_DMG_TRAP_SPIKE * GameDataManager.getInstance().m_EnemyDMGScaleStats;

    protected override void OnHeroEnter(HeroController hero) => Strike(hero);
}
