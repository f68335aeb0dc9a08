/*
 * Equips the pets that --pets names and keeps a record of each pet through the battle. Prepare
 * writes the loadout before the battle, Begin makes one Record for each pet in it, Watch feeds the
 * records frame by frame, and Report sums them up. Other plays can call Give or Send directly, as
 * both are static.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>The pets of a played battle: who comes along, what each has dealt, and how it has fared.</summary>
public sealed class PetExtra : BattleExtra
{
    const int UsualRarity = (int)ItemRarity.Rare, UsualLevel = 20, HighestLevel = 160;

    /// <summary>
    /// As many as there are PetSlots; Send would pass over any pick beyond them.
    /// </summary>
    public const int Most = 3;

    readonly List<Record> m_Records = [];

    public override string Options => "[--pets NAME[:RARITY[:LEVEL]],...]";

    /// <summary>Sends in those whom the command line names, in place of the player's own. "none" leaves them all at home.</summary>
    public static void Give(Arguments arguments)
    {
        if (!arguments.Has("pets")) return;

        // With "none" alone the list is empty, and Send then clears all slots.
        var picks = arguments.Picks("pets").FindAll(pick => pick.Name != "none");
        if (picks.Count > Most) throw new UsageException($"At most {Most} pets come along");
        Send(picks);
    }

    /// <summary>Sends in these pets and no others.</summary>
    public static void Send(List<Pick> picks)
    {
        var loadout = DBHelper.GetPlayerEquipment();
        // Slots without a pick are emptied: two picks fill main and main_2 and clear main_3. Own
        // stores each pet before the loadout that refers to its uid is stored.
        foreach (var (index, slot) in PetSlots.Index()) loadout.SetPet(slot, index < picks.Count ? Own(picks[index]) : "");
        DBHelper.AddNewItem(loadout);
    }

    public override void Prepare(Arguments arguments) => Give(arguments);

    public override void Begin() => m_Records.AddRange(InGameManager.getInstance().m_ListPet.Select(pet => new Record(pet)));

    public override void Watch()
    {
        // Pauses and the time before and after the fight are left out, so the shares in Sum are of
        // fighting time only.
        if (InGameManager.IS_PAUSE || InGameManager.Battle is not { MISSION_STARTED: true, IS_ENDED_GAME: false }) return;
        foreach (var record in m_Records) record.Note();
    }

    public override void Report(LastLine line)
    {
        float all = GameDataManager.getInstance().m_DmgCaused;
        line["pets"] = m_Records.ConvertAll(record => record.Sum(all));
    }

    static PetSlot[] PetSlots => [PetSlot.main, PetSlot.main_2, PetSlot.main_3];

    /// <summary>
    /// Makes and stores a new pet and gives its uid. "NAME:3:40" has rarity 3 and level 40; "NAME"
    /// alone is Rare, level 20.
    /// </summary>
    static string Own(Pick pick)
    {
        var kind = pick.Among(DBHelper.GetListPet(), row => row.namecode, "pet");
        int rarity = pick.Number(0, Rarities.Count - 1) ?? UsualRarity;
        var pet = PetShare.NewPet(kind.namecode, rarity, pick.Number(1, HighestLevel, place: 2) ?? UsualLevel);
        DBHelper.AddNewItem(pet);
        return pet.uid;
    }

    sealed class Record(BasePetController pet)
    {
        float m_OnFeet, m_Whole, m_InView;
        int m_Faints, m_Rescues;
        bool m_WasFainted;

        /// <summary>
        /// Compares this frame with the last, so m_WasFainted must be set at the end. Up, down,
        /// down, up makes one faint and one rescue.
        /// </summary>
        public void Note()
        {
            m_Whole += Clock.Delta;
            if (!pet.IS_FAINTED) m_OnFeet += Clock.Delta;
            if (!pet.IS_FAINTED && InGameManager.CheckPointInsideCamera(pet.Position)) m_InView += Clock.Delta;
            if (pet.IS_FAINTED && !m_WasFainted) m_Faints++;
            if (!pet.IS_FAINTED && m_WasFainted) m_Rescues++;
            m_WasFainted = pet.IS_FAINTED;
        }

        /// <summary>
        /// The share on feet is of the whole time, the share in view of the time on feet. Both
        /// divide by at least one second, which avoids dividing by zero but lowers the shares of a
        /// very short fight: 0.5 seconds out of 0.5 give 0.5.
        /// </summary>
        public object Sum(float allDamage) => new
        {
            name = pet.m_PetModel.m_Namecode,
            atk = (long)pet.m_PetModel.m_ATK,
            hp = (long)pet.m_PetModel.m_HP,
            damage = (long)pet.DamageDealt,

            // A duel keeps no such count.
            damage_share = allDamage > 0 ? Math.Round(pet.DamageDealt / allDamage, 3) : (double?)null,
            faints = m_Faints,
            rescues = m_Rescues,
            seconds_on_feet = Math.Round(m_OnFeet, 1),
            on_feet_share = Math.Round(m_OnFeet / Math.Max(1, m_Whole), 2),
            in_view_share = Math.Round(m_InView / Math.Max(1, m_OnFeet), 2),
        };
    }
}
