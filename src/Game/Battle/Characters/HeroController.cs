using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Characters;

/// <summary>A hero in battle.</summary>
public partial class HeroController : CharacterBase
{
    public HeroModel m_HeroData = new(), m_HeroDataCurrent = new();

    public void ApplyPerk(PerkModel perk, bool applyMaxLevel) { }

    public void OnHeroCollectGold() { }

    public bool DoHittedByEnemies(in DamModel dam, EnemyController? attacker) => false;

    public void AddBuff(AlignmentStatus status, float time) { }
}
