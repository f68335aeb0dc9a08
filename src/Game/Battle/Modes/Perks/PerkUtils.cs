using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>What every screen says and shows of a perk.</summary>
public static class PerkUtils
{
    public const int MostStars = 5;

    /// <summary>"active", "passive", "evolved" or "supply": the last word of its card's and its cell's picture.</summary>
    public static string Kind(this PerkModel perk) => perk switch
    {
        { IsActive: true } => perk.IsEvolved ? "evolved" : "active",
        { m_Category: PerkCategory.PassiveSkill } => "passive",
        _ => "supply",
    };

    /// <summary>Whether it is learned star by star.</summary>
    public static bool HasLevels(this PerkModel perk) => perk.IsActive ? !perk.IsEvolved : perk.m_Category == PerkCategory.PassiveSkill;

    public static string NameTerm(this PerkModel perk) => $"Perk/{perk.m_NameCode}_name";

    public static string InfoTerm(this PerkModel perk, int level) => $"Perk/{perk.m_NameCode}{(perk.HasLevels() ? level : "")}";

    public static Picture? Icon(this PerkType perk) => GameUtils.LoadImgPerkObject(perk.ToString());

    /// <summary>The hero's own entry of the perk; null while he has not learned it.</summary>
    public static PerkModel? Held(PerkType type) => AllHeld().FirstOrDefault(held => held.m_PerkName == type);

    public static bool IsHeld(PerkType type) => Held(type) is not null;

    /// <summary>Whether perks evolve in this run. The arena has only plain ones, and a clan's battle offers them evolved.</summary>
    public static bool Evolve => !InGameManager.IsPVP() && !GameDataManager.getInstance().Rules.HasFullPerks;

    /// <summary>What an evolved perk is made of, or what a plain one can still evolve with in this run.</summary>
    public static List<PerkType> Partners(PerkModel perk)
    {
        if (!Evolve) return [];
        if (perk.IsEvolved) return perk.m_PerkCondition;

        var pool = GameDataManager.getInstance().m_ListAllPerks;
        return
        [
            .. pool
                .Where(form => perk.m_ListUpgrade.Contains(form.m_PerkName))
                .Where(form => form.m_PerkCondition.TrueForAll(type => pool.Exists(part => part.m_PerkName == type)))
                .SelectMany(form => form.m_PerkCondition).Distinct()
                .Where(type => type != perk.m_PerkName && IsPartner(type, perk)),
        ];
    }

    /// <summary>The chapter that brings the perk's next evolved form; null when the player has met them all.</summary>
    public static int? ChapterToEvolve(PerkModel perk) => DBHelper.GetListPerkModels()
        .Where(form => perk.m_ListUpgrade.Contains(form.m_PerkName) && form.world_unlock > UserData.GetBestWorld())
        .Min(form => (int?)form.world_unlock);

    /// <summary>Names the floor that a finished perk waits for, and answers whether one does. Else the line stays as it is.</summary>
    public static bool TellOfNextEvolution(Label line)
    {
        int floor = GameDataManager.getInstance().FloorOfNextEvolution();
        if (floor > 0) line.SetTerm("Endless/next_evolution", floor);
        return floor > 0;
    }

    /// <summary>Shows the perks on a row of cards, in order, and hides the cards that are left over.</summary>
    public static void ShowPerks(IReadOnlyList<ItemPerk> cards, IReadOnlyList<PerkModel> perks)
    {
        const float CardsApart = 0.12f;
        for (int i = 0; i < cards.Count; i++)
        {
            if (i < perks.Count) cards[i].SetPerk(perks[i], CardsApart * i);
            else cards[i].Hide();
        }
    }

    /// <summary>Lays a card for each perk into a panel, in place of those that were there: a tester's choice of any length.</summary>
    public static List<ItemPerk> ShowPerksTest(SceneObject panel, IEnumerable<PerkModel> perks, Action<ItemPerk>? onClick)
    {
        const float CardsApart = 0.05f;
        panel.DestroyChildren();
        List<ItemPerk> cards = [];
        foreach (var perk in perks)
        {
            if (Template.Load("Prefabs/UI/Perk/ItemPerkTest")?.Instantiate<ItemPerk>(panel) is not { } card) break;
            card.SetPerk(perk, CardsApart * cards.Count);
            card.m_OnClickPerk = onClick;
            cards.Add(card);
        }
        return cards;
    }

    static bool IsPartner(PerkType type, PerkModel perk) => GameDataManager.GetPerkData(type.ToString())?.m_Category switch
    {
        PerkCategory.ActiveSkill => !GameDataManager.getInstance().HasEvolved(type),
        PerkCategory.Weapon => IsHeld(type),
        PerkCategory.PassiveSkill => perk.IsActive,
        _ => false,
    };

    static IEnumerable<PerkModel> AllHeld()
    {
        var run = GameDataManager.getInstance();

        // In the arena the second list is the rival's.
        return InGameManager.IsPVP() ? run.m_ListPerks : run.m_ListPerks.Concat(run.m_ListPassivePerks);
    }
}
