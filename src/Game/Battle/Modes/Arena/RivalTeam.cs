using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Battle.Modes;

/// <summary>Builds another player's hero and pets from his snapshot, and from nothing of this player's.</summary>
public static class RivalTeam
{
    /// <summary>The first of his heroes that the game knows, in his own gear; null when it knows none of them.</summary>
    public static HeroModel? HeroOf(ArenaCompetitorData? rival)
    {
        var heroes = GameUtils.GetListPlayerHeroFromString(rival?.arena_heros);
        if (rival is null || heroes is not [var fighter, ..]) return null;

        var owned = GameUtils.GetListPlayerHeroFromString(rival.hero_bonuses);
        return DBHelper.GetHeroFromPlayerHero(fighter)?.CalcStats_Outsider2(
            GameUtils.GetListEquipmentFromEquipString(rival.weapons),
            GameUtils.GetListAlchemyStoneFromEquipString(rival.alchemys),
            owned.Count > 0 ? owned : heroes,
            GameUtils.GetListDBPlayerUpgradesFromString(rival.player_upgrade));
    }

    /// <summary>His pets, as strong as his hero makes them.</summary>
    public static IEnumerable<PetModel> PetsOf(ArenaCompetitorData? rival, HeroModel hero)
    {
        foreach (var (pet, traits) in GameUtils.GetListPetFromEquipString(rival?.pets).Select(pet => (pet.petData, pet.petTrait)))
        {
            var row = new DBPlayerPetItem { name_code = pet.name_code, rarity = pet.rarity, level = pet.level };
            if (PetModel.CalcStat_Outsider(row, hero.m_HP, hero.m_Dmg, traits) is { m_IsMergeMaterial: false } model) yield return model;
        }
    }
}
