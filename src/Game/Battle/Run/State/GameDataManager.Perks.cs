using Gildrun.Battle.Characters;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The perks that the hero has: gaining, levelling and evolving them, and the damage that each has done.
public sealed partial class GameDataManager
{
    internal const int PerkSlots = 6;
    const int LevelToEvolve = 5;

    /// <summary>Weapons and active skills in the order of their gain. In the arena: the perks of team A.</summary>
    public List<PerkModel> m_ListPerks = [];

    /// <summary>In the arena: the perks of team B.</summary>
    public List<PerkModel> m_ListPassivePerks = [];

    /// <summary>Every type that the player has held in this run.</summary>
    public List<PerkType> m_PerkTypeCollected = [];

    public Dictionary<PerkType, float> m_DmgPerkCounter = [];
    public int m_PerkLvUpPerAttempt = 1;

    /// <summary>The limit for what a season of the tower allows; a number that makes no sense stands for the usual one.</summary>
    public static int PerkLimitOf(int? allowed) => allowed is >= 1 and <= PerkSlots and var limit ? limit : PerkSlots;

    /// <summary>Whether a pick of this perk brings all its levels, and not just the next.</summary>
    public bool ComesWhole(PerkModel perk) =>
        m_GameMode == GameMode.Arena || HasFullPerks && perk.m_Category == PerkCategory.PassiveSkill;

    /// <summary>Gives the hero the perk of his weapon, unless he has it already, plain or evolved.</summary>
    public void InitWeaponPerk(string? weaponNamecode)
    {
        if (InGameManager.Hero is not { } hero) return;

        RefreshListPerks();
        var weapon = WeaponTypeOf(weaponNamecode);
        if (MissingWeaponPerk(weapon, HasFullPerks) is not { } perk) return;

        AddPerk(perk);
        if (weapon == PerkType.Crossbow && hero.m_HeroData.m_CrossbowStartNextLevel) AddPerk(perk);
    }

    /// <summary>Arms one hero of the arena.</summary>
    public void InitWeaponPerk(HeroController hero, bool getMaxLevel, bool getEvolved)
    {
        RefreshListPerks_Arena();
        if (MissingWeaponPerk(WeaponTypeOf(WeaponOf(hero)), getEvolved) is { } perk) AddPerk(hero, perk, getMaxLevel);
    }

    /// <summary>One level of a perk for the hero. Beyond its last level, or without a free slot, nothing happens.</summary>
    public void AddPerk(PerkModel perk)
    {
        if (perk.m_Category == PerkCategory.Supply) InGameManager.Hero?.ApplyPerk(perk, false);
        else if (perk.m_Category == PerkCategory.PassiveSkill) AddToPassivePerkList(perk);
        else if (perk is { IsActive: true, IsEvolved: true }) RemoveAndReplaceActivePerk(perk);
        else if (perk.IsActive) AddToActivePerkList(perk);
    }

    /// <summary>A perk for one hero of the arena.</summary>
    public void AddPerk(HeroController hero, PerkModel perk, bool maxLevel)
    {
        int times = maxLevel && perk is { IsActive: true, IsEvolved: false } ? perk.LevelCount : 1;
        for (int i = 0; i < times; i++) hero.ApplyPerk(perk, perk.m_Category == PerkCategory.PassiveSkill && (maxLevel || HasFullPerks));
        if (m_GameMode == GameMode.Arena) AddToListPerkUse_Arena(hero, perk);
    }

    /// <summary>Gives the heroes of a resumed run all that the two lists hold.</summary>
    public void ApplyAllPerks()
    {
        RefreshListPerks();
        foreach (var held in m_ListPerks.Concat(m_ListPassivePerks))
        {
            var fresh = held.Clone();
            fresh.currentStacking = 0;
            for (int level = 0; level < held.currentStacking; level++) ApplyToHeroes(fresh, applyMaxLevel: false);
        }
        foreach (var hero in Heroes) hero.HideFxHpUp();
    }

    public static void AddEquipmentStat(EquipmentStat stat) => InGameManager.Hero?.ApplyBoost(stat);

    public float GetDmgPerk(PerkType perkType) => m_DmgPerkCounter.GetValueOrDefault(perkType);

    public void RecordDmgPerk(PerkType perkType, float dmg)
    {
        if (perkType != PerkType.None && dmg > 0) m_DmgPerkCounter[perkType] = GetDmgPerk(perkType) + dmg;
    }

    IReadOnlyList<HeroController> Heroes =>
        IsEndless ? InGameManager.getInstance().m_ListHeroParty : InGameManager.Hero is { } hero ? [hero] : [];

    void ApplyToHeroes(PerkModel perk, bool applyMaxLevel)
    {
        foreach (var hero in Heroes) hero.ApplyPerk(perk, applyMaxLevel);
    }

    PerkModel? MissingWeaponPerk(PerkType weapon, bool evolved)
    {
        var perk = (evolved ? m_ListAllPerks.Find(form => form.m_PerkCondition.Contains(weapon)) : null) ?? PoolPerk(weapon);
        if (perk is null) return null;

        return Entry(m_ListPerks, perk.m_PerkName) is not null || HasEvolved(perk.m_PerkName) ? null : perk;
    }

    void AddToActivePerkList(PerkModel perk)
    {
        if (Raise(m_ListPerks, perk, firstLevel: 1)) ApplyToHeroes(perk, applyMaxLevel: false);
    }

    void AddToPassivePerkList(PerkModel perk)
    {
        bool isWhole = ComesWhole(perk);
        if (Raise(m_ListPassivePerks, perk, isWhole ? perk.LevelCount : 1)) ApplyToHeroes(perk, isWhole);
    }

    void AddToListPerkUse_Arena(HeroController hero, PerkModel perk)
    {
        if (perk.m_Category is PerkCategory.Weapon or PerkCategory.Supply) return;

        bool isOwn = hero.m_PlayTeam == PlayTeam.Team_A;
        var record = isOwn ? m_ListPerks : m_ListPassivePerks;
        if (Entry(record, perk.m_PerkName) is null) record.Add(perk);
        if (isOwn) m_PerkTypeCollected.AddOnce(perk.m_PerkName);
    }

    bool Raise(List<PerkModel> perks, PerkModel perk, int firstLevel)
    {
        if (Entry(perks, perk.m_PerkName) is not { } held) return Append(perks, perk, firstLevel);
        if (held.IsMaxed) return false;

        held.currentStacking++;
        return true;
    }

    bool Append(List<PerkModel> perks, PerkModel perk, int level)
    {
        if (perks.Count >= m_PerkLimit) return false;

        perks.Add(Collect(perk, level));
        return true;
    }

    PerkModel Collect(PerkModel perk, int level)
    {
        m_PerkTypeCollected.AddOnce(perk.m_PerkName);
        var entry = perk.Clone();
        entry.currentStacking = level;
        return entry;
    }

    // The new form takes the slot of the first perk that it is made of, and inherits the damage of them all.
    void RemoveAndReplaceActivePerk(PerkModel form)
    {
        if (!HasFullPerks && !CanEvolveInto(form)) return;

        var parts = form.m_PerkCondition.Select(type => Entry(m_ListPerks, type)).OfType<PerkModel>().ToList();
        if (Entry(m_ListPerks, form.m_PerkName) is null)
        {
            if (parts is [var first, ..]) m_ListPerks[m_ListPerks.IndexOf(first)] = Collect(form, 1);
            else if (!Append(m_ListPerks, form, 1)) return;
        }
        foreach (var part in parts)
        {
            m_ListPerks.Remove(part);
            if (m_DmgPerkCounter.Remove(part.m_PerkName, out float damage)) RecordDmgPerk(form.m_PerkName, damage);
        }
        ApplyToHeroes(form, applyMaxLevel: false);
    }

    bool CanEvolveInto(PerkModel form) => form.m_PerkCondition.TrueForAll(type => PoolPerk(type) switch
    {
        { IsActive: true } => Entry(m_ListPerks, type)?.currentStacking >= LevelToEvolve,
        { m_Category: PerkCategory.PassiveSkill } => Entry(m_ListPassivePerks, type)?.currentStacking >= 1,
        _ => false,
    });
}
