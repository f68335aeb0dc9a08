using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The rules of the tower's running season.</summary>
public static class EndlessSeasonManager
{
    /// <summary>The perks that it bans, and how many a hero may hold; 0 leaves that as it is.</summary>
    public static (List<PerkType> Banned, int PerkLimit) GetSeasonRules() => ([], 0);
}
