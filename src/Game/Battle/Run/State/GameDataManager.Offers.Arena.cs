using Gildrun.Battle.Characters;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// What is offered before a round of the arena. Here counts what the one hero has, and not the run's lists.
public sealed partial class GameDataManager
{
    /// <summary>Up to three perks, the first an active one; supplies when nothing is left to learn. Null without a hero.</summary>
    public static List<PerkModel>? GetListRandomPerk_Arena(HeroController? activeHero)
    {
        if (activeHero == null) return null;

        var run = getInstance();
        var rest = run.ArenaCandidates(activeHero);
        List<PerkModel> offer = [];
        if (FirstOfArena(rest) is { } first) Move(first, rest, offer);
        while (offer.Count < Cards && rest.Count > 0) Move(PickByPriority(rest), rest, offer);
        return offer.Count > 0 ? offer : run.Supplies();
    }

    /// <summary>Any perk that could be offered, but none of those; null when there is no other.</summary>
    public static PerkModel? GetRandomPerk_Arena(HeroController? activeHero, List<PerkType>? listAlreadyHavePerk)
    {
        if (activeHero == null) return null;

        var others = getInstance().ArenaCandidates(activeHero);
        others.RemoveAll(perk => listAlreadyHavePerk?.Contains(perk.m_PerkName) == true);
        return others.Count > 0 ? Dice.Pick(others) : null;
    }

    /// <summary>The weightiest active perk; if passive ones alone weigh as much, any active one.</summary>
    static PerkModel? FirstOfArena(List<PerkModel> candidates)
    {
        var actives = candidates.FindAll(perk => perk.IsActive);
        if (actives.Count == 0) return null;

        int highest = candidates.Max(perk => perk.priority);
        return Dice.Pick(actives.FindAll(perk => perk.priority == highest) is [_, ..] weightiest ? weightiest : actives);
    }

    /// <summary>The plain active perks and then the passive ones, without those that the hero has mastered.</summary>
    List<PerkModel> ArenaCandidates(HeroController hero)
    {
        RefreshListPerks_Arena();
        var skills = hero.m_SkillsController;
        return
        [
            .. m_ListPerksForLevelUp.Where(perk =>
                perk is { m_Category: PerkCategory.ActiveSkill, IsEvolved: false } && !IsMastered(skills.m_ListActiveSkill, perk)),
            .. m_ListPerksForLevelUp.Where(perk =>
                perk.m_Category == PerkCategory.PassiveSkill && !IsMastered(skills.m_ListPassiveSkill, perk)),
        ];

        static bool IsMastered(List<PerkModel> held, PerkModel perk) => Entry(held, perk.m_PerkName) is { IsMaxed: true };
    }
}
