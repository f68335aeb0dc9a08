using Gildrun.Battle.Characters;

namespace Gildrun.Rules;

public static partial class OfflineLogic
{
    /// <summary>True when the player can unlock, level up or evolve this hero now.</summary>
    public static bool CanImproveHero(HeroModel hero) => false;

    public static HeroGrowthStatus CheckLevelUpStatus(HeroModel hero) => default;

    public static HeroGrowthStatus CheckEvolveStatus(HeroModel hero) => default;
}
