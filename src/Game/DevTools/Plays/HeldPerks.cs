using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>The perks that the command line wants the hero to hold from the start of a run.</summary>
public sealed class HeldPerks : BattleExtra
{
    readonly List<(PerkModel Perk, int Level)> m_Wanted = [];

    public override string Options => "[--perks NAME[:LEVEL],...]";

    /// <exception cref="UsageException">A name is not that of a perk which a run can give.</exception>
    public override void Prepare(Arguments arguments)
    {
        var known = DBHelper.GetListPerkModels()
            .FindAll(perk => perk.m_Category != PerkCategory.Supply && !perk.m_IsFromEquipment && !perk.m_IsHeroUnique);
        foreach (var pick in arguments.Picks("perks"))
        {
            var perk = pick.Among(known, perk => perk.m_NameCode, "perk");
            Want(perk, pick.Number(1, perk.IsEvolved ? 1 : perk.LevelCount) ?? 1);
        }
    }

    /// <summary>Gives them level by level, as the cards would.</summary>
    /// <exception cref="UsageException">The hero has no slot left for one.</exception>
    public override void Begin()
    {
        var run = GameDataManager.getInstance();
        foreach (var (perk, level) in m_Wanted)
        {
            // An evolution looks its parts up in the pool, and this world may not have opened them yet.
            if (!run.m_ListAllPerks.Exists(known => known.m_PerkName == perk.m_PerkName)) run.m_ListAllPerks.Add(perk);
            for (int held = LevelHeld(perk); held < level; held++) run.AddPerk(perk);
            if (LevelHeld(perk) < level) throw new UsageException($"The hero has no room for {perk.m_NameCode}");
        }
    }

    // An evolution comes after all that it is made of.
    void Want(PerkModel perk, int level)
    {
        foreach (var part in perk.m_PerkCondition.Select(DBHelper.GetPerkModelByPerkNameType).OfType<PerkModel>())
            Want(part, part.IsActive ? part.LevelCount : 1);
        m_Wanted.Add((perk, level));
    }

    static int LevelHeld(PerkModel perk)
    {
        var run = GameDataManager.getInstance();
        var held = perk.IsActive ? run.m_ListPerks : run.m_ListPassivePerks;
        return held.Find(one => one.m_PerkName == perk.m_PerkName)?.currentStacking ?? 0;
    }
}
