using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// Which perks a choice or a wheel shows. The lists are new, the perks in them the pool's own: copy one before changing it.
public sealed partial class GameDataManager
{
    const int Cards = 3;

    // The first two choices of a run are for building up an attack.
    const int ChoicesBeforePassives = 2;

    /// <summary>Up to three perks: an earned evolution or else an active perk first; supplies when nothing is left to learn.</summary>
    /// <param name="seen">What comes only where there is nothing else, as after a reroll.</param>
    public static List<PerkModel> GetRandomPerkForLevelUp(IReadOnlyList<PerkModel>? seen = null)
    {
        if (WithHero() is not { } run) return [];

        var evolutions = run.EarnedEvolutions();
        var actives = run.BaseCandidates(onlyHeld: false);
        List<PerkModel> others = [.. actives, .. run.PassivesOnOffer()];
        List<PerkModel> offer = [];
        if (evolutions.Count > 0) Move(PickByPriority(Fresh(evolutions, seen)), evolutions, offer);
        else if (actives.Count > 0) Move(Dice.Pick(Fresh(actives, seen)), others, offer);

        foreach (var rest in new[] { others, evolutions })
            while (offer.Count < Cards && rest.Count > 0) Move(Dice.Pick(Fresh(rest, seen)), rest, offer);
        return offer.Count > 0 ? offer : run.Supplies();
    }

    /// <summary>The offer of boss slayer and clan battles: evolved perks in place of plain ones, the weightiest first.</summary>
    /// <inheritdoc cref="GetRandomPerkForLevelUp"/>
    public static List<PerkModel> GetRandomUpgradedPerk(IReadOnlyList<PerkModel>? seen = null)
    {
        if (WithHero() is not { } run) return [];

        var actives = run.EvolvedCandidates();
        List<PerkModel> rest = [.. actives, .. run.PassivesOnOffer()];
        List<PerkModel> offer = [];
        if (actives.Count > 0) Move(PickByPriority(Fresh(actives, seen)), rest, offer);

        while (offer.Count < Cards && rest.Count > 0) Move(PickByPriority(Fresh(rest, seen)), rest, offer);
        return offer.Count > 0 ? offer : run.Supplies();
    }

    /// <summary>Further levels of what the hero has, and such earned evolutions as do not need the same perk.</summary>
    public static List<PerkModel> GetPerkForLuckyWheel()
    {
        var run = getInstance();
        run.RefreshListPerks();
        List<PerkModel> wheel = [.. run.BaseCandidates(onlyHeld: true), .. run.PassiveCandidates(onlyHeld: true)];
        for (var evolutions = run.EarnedEvolutions(); evolutions.Count > 0;)
        {
            var pick = PickByPriority(evolutions);
            wheel.Add(pick);
            evolutions.RemoveAll(form => form.m_PerkCondition.Exists(pick.m_PerkCondition.Contains));
        }
        return wheel;
    }

    public static List<PerkModel> GetPerkForLuckyWheelGold() => getInstance().PoolPerks(PerkType.Gold100, PerkType.Gold1000);

    /// <summary>All that a level-up could offer now, and the supplies; null without a hero.</summary>
    public static List<PerkModel>? GetAllPossiblePerk() => WithHero() is not { } run ? null :
    [
        .. run.BaseCandidates(onlyHeld: false), .. run.PassiveCandidates(onlyHeld: false),
        .. run.m_ListAllPerks.Where(perk => perk.m_Category == PerkCategory.Supply), .. run.ReadyEvolutions(),
    ];

    /// <summary>Whether another draw could bring more than these perks.</summary>
    public static bool HasOtherPerks(IReadOnlyList<PerkModel> offer) => WithHero() is { } run
        && run.BaseCandidates(onlyHeld: false).Concat(run.PassivesOnOffer()).Concat(run.EarnedEvolutions())
            .Except(offer).Any();

    /// <inheritdoc cref="HasOtherPerks"/>
    public static bool HasOtherUpgradedPerks(IReadOnlyList<PerkModel> offer) =>
        WithHero() is { } run && run.EvolvedCandidates().Concat(run.PassivesOnOffer()).Except(offer).Any();

    /// <summary>The floor that lets the next perk evolve, while one is ready and the tower still holds it back; else 0.</summary>
    public int FloorOfNextEvolution()
    {
        int roundsEach = GameConfigManager.getInstance().CF_ENDLESS_SUPER_PERK_ROUND;
        if (!HoldsEvolutionsBack || roundsEach <= 0 || ReadyEvolutions().Count == 0) return 0;

        int round = Math.Max(roundsEach + 1, HeldEvolutions * roundsEach);
        return round + 1;
    }

    /// <summary>Every plain weapon but the one that the hero holds; null without a hero.</summary>
    public static List<PerkModel>? GetAllWeaponPerk()
    {
        if (WithHero() is not { } run) return null;

        var held = run.m_ListPerks.Find(perk => perk.m_Category == PerkCategory.Weapon)?.m_PerkName;
        return run.m_ListAllPerks.FindAll(perk => perk is { m_Category: PerkCategory.Weapon, IsEvolved: false } && perk.m_PerkName != held);
    }

    public static List<PerkModel> GetAllPerkCanSelect() => [.. getInstance().m_ListAllPerks];

    public static List<PerkModel> GetRandomPerkList(int count)
    {
        var perks = GetAllPerkCanSelect();
        Dice.Shuffle(perks);
        return [.. perks.Take(count)];
    }

    /// <summary>Whether the perk is among the hero's active ones.</summary>
    public static bool CheckIsFullStack(PerkModel perk) => getInstance().m_ListPerks.Exists(held => held.m_NameCode == perk.m_NameCode);

    /// <summary>The chapters that bring perks for the last places of a row, which nothing in this run can fill.</summary>
    public List<int> LaterPlaces(bool isActive)
    {
        if (IsEndless || HasFullPerks) return [];

        RefreshListPerks();
        var held = isActive ? m_ListPerks : m_ListPassivePerks;
        var known = isActive ? BaseCandidates(onlyHeld: false) : PassiveCandidates(onlyHeld: false);
        int fillable = held.Count + known.Count(perk => Entry(held, perk.m_PerkName) is null);
        if (fillable >= PerkSlots) return [];

        var category = isActive ? PerkCategory.ActiveSkill : PerkCategory.PassiveSkill;
        return
        [
            .. DBHelper.GetListPerkModels()
                .Where(perk => perk.m_Category == category && perk is { IsEvolved: false, m_IsFromEquipment: false, m_IsHeroUnique: false })
                .Where(perk => PoolPerk(perk.m_PerkName) is null && IsOfUse(perk))
                .Select(perk => perk.world_unlock).Order().Take(PerkSlots - fillable),
        ];
    }

    /// <summary>Whether the hero holds an evolved perk that was made with this one.</summary>
    public bool HasEvolved(PerkType type) => m_ListPerks.Exists(held => held.m_PerkCondition.Contains(type));

    static GameDataManager? WithHero()
    {
        if (InGameManager.Hero is null) return null;

        getInstance().RefreshListPerks();
        return getInstance();
    }

    static List<PerkModel> Fresh(List<PerkModel> perks, IReadOnlyList<PerkModel>? seen) =>
        perks.FindAll(perk => seen?.Contains(perk) != true) is [_, ..] fresh ? fresh : perks;

    static PerkModel PickByPriority(List<PerkModel> perks)
    {
        int highest = perks.Max(perk => perk.priority);
        return Dice.Pick(perks.FindAll(perk => perk.priority == highest));
    }

    static void Move(PerkModel perk, List<PerkModel> from, List<PerkModel> to)
    {
        from.Remove(perk);
        to.Add(perk);
    }

    // A full list is only levelled, never extended.
    List<PerkModel> Learnable(List<PerkModel> held, Predicate<PerkModel> ofKind, bool onlyHeld) => m_ListPerksForLevelUp.FindAll(perk =>
        ofKind(perk) && (Entry(held, perk.m_PerkName) is { } entry ? !entry.IsMaxed : !onlyHeld && held.Count < m_PerkLimit));

    List<PerkModel> BaseCandidates(bool onlyHeld) =>
        Learnable(m_ListPerks, perk => perk is { IsActive: true, IsEvolved: false } && !HasEvolved(perk.m_PerkName), onlyHeld);

    List<PerkModel> EvolvedCandidates() =>
        Learnable(m_ListPerks, perk => perk is { IsActive: true, IsEvolved: true }, onlyHeld: false);

    List<PerkModel> PassiveCandidates(bool onlyHeld) =>
        Learnable(m_ListPassivePerks, perk => perk.m_Category == PerkCategory.PassiveSkill, onlyHeld);

    List<PerkModel> PassivesOnOffer() => m_PerkSelectTimes >= ChoicesBeforePassives ? PassiveCandidates(onlyHeld: false) : [];

    int HeldEvolutions => m_ListPerks.Count(held => held.IsEvolved);

    bool HoldsEvolutionsBack => IsEndless && HeldEvolutions >= EndlessEvolutions();

    List<PerkModel> EarnedEvolutions() => HoldsEvolutionsBack ? [] : ReadyEvolutions();

    int EndlessEvolutions()
    {
        int roundsEach = GameConfigManager.getInstance().CF_ENDLESS_SUPER_PERK_ROUND;
        return roundsEach <= 0 || m_CurRound <= roundsEach ? 1 : m_CurRound / roundsEach + 1;
    }

    List<PerkModel> ReadyEvolutions() =>
    [
        .. m_ListPerks.Where(held => held is { IsEvolved: false, IsMaxed: true })
            .SelectMany(held => held.m_ListUpgrade).Distinct()
            .Select(type => Entry(m_ListPerksForLevelUp, type)).OfType<PerkModel>()
            .Where(form => form is { IsActive: true, IsEvolved: true } && CanEvolveInto(form)),
    ];

    List<PerkModel> Supplies() =>
        Rules.HasGold ? PoolPerks(PerkType.HealingPotion, PerkType.Gold) : PoolPerks(PerkType.HealingPotion);

    List<PerkModel> PoolPerks(params PerkType[] types) => [.. types.Select(PoolPerk).OfType<PerkModel>()];
}
