using Gildrun.Battle.Characters;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The perks that a run can give.
public sealed partial class GameDataManager
{
    /// <summary>Every perk of this run, one of each type.</summary>
    public readonly List<PerkModel> m_ListAllPerks = [];

    /// <summary>The same without the weapons that the hero does not carry.</summary>
    public readonly List<PerkModel> m_ListPerksForLevelUp = [];

    /// <summary>The perks that the player meets for the first time.</summary>
    public readonly List<PerkModel> m_ListNewPerks = [];

    readonly Dictionary<string, PerkModel?> m_CachePerkData = [];

    /// <summary>A copy of a perk; null when the table does not know the name.</summary>
    public static PerkModel? GetPerkData(string nameCode) =>
        Remembered(getInstance().m_CachePerkData, nameCode, DBHelper.GetPerkModelByNameCode)?.Clone();

    public void LoadAllPerksData()
    {
        m_CachePerkData.Clear();
        m_ListAllPerks.Clear();
        m_ListPerksForLevelUp.Clear();

        var unlocked = DBHelper.GetListPerkModelsForActUnlock(Math.Max(UserData.GetBestWorld(), m_CurWorld), m_GameMode == GameMode.Arena);
        unlocked.RemoveAll(perk => IsEndless && m_ListPerkBan.Contains(perk.m_PerkName) || !IsOfUse(perk));
        NoteNewPerks(unlocked);
        unlocked.RemoveAll(perk => perk.m_IsFromEquipment || perk.m_IsHeroUnique);
        m_ListAllPerks.AddRange(unlocked.DistinctBy(perk => perk.m_PerkName));
    }

    public void RefreshListPerks() => FillLevelUpPool(InGameManager.Hero);

    public void RefreshListPerks_Arena() => FillLevelUpPool(armedHero: null);

    void FillLevelUpPool(HeroController? armedHero)
    {
        if (m_ListAllPerks.Count == 0) LoadAllPerksData();
        if (m_ListPerksForLevelUp.Count > 0) return;

        m_ListPerksForLevelUp.AddRange(m_ListAllPerks);
        if (armedHero is null) return;

        var weapon = WeaponTypeOf(WeaponOf(armedHero));
        m_ListPerksForLevelUp.RemoveAll(perk => perk.m_Category == PerkCategory.Weapon
            && !(perk.IsEvolved ? perk.m_PerkCondition.Contains(weapon) : perk.m_PerkName == weapon));
    }

    void NoteNewPerks(List<PerkModel> unlocked)
    {
        if (InGameManager.Battle is { IS_TEST_MAP: true }) return;

        var seen = DBHelper.State.list_new_perk_tut;
        var fresh = unlocked.FindAll(perk => perk.world_unlock > 0 && seen.GetValueOrDefault(perk.m_NameCode) <= 0);
        if (fresh.Count == 0) return;

        m_ListNewPerks.AddRange(fresh);
        foreach (var perk in fresh) seen[perk.m_NameCode] = 1;
        DBHelper.SaveGameData();
    }

    /// <summary>Whether the mode has what the perk is about.</summary>
    bool IsOfUse(PerkModel perk) => perk.m_Category != PerkCategory.PassiveSkill
        || perk.m_PassivePerkStats is not { } passive || passive.m_Stats.TrueForAll(stat => stat.m_SupportType switch
        {
            PerkStatSupport.bonus_exp or PerkStatSupport.magnet_range => Rules.HasGems,
            PerkStatSupport.bonus_gold => Rules.HasGold,
            _ => true,
        });

    static string? WeaponOf(HeroController hero) => hero.m_HeroData.m_Weapon.m_NameCode;

    // Nobody goes unarmed: a weapon that this run does not know shoots like the crossbow.
    PerkType WeaponTypeOf(string? nameCode)
    {
        if (Enums.TryNamed(nameCode, out PerkType weapon) && PoolPerk(weapon) is not null) return weapon;
        if (!string.IsNullOrEmpty(nameCode)) Log.Warning($"The weapon \"{nameCode}\" has no perk in this run, and fights as a crossbow");
        return PerkType.Crossbow;
    }

    PerkModel? PoolPerk(PerkType type) => Entry(m_ListAllPerks, type);

    static PerkModel? Entry(List<PerkModel> perks, PerkType type) => perks.Find(perk => perk.m_PerkName == type);
}
