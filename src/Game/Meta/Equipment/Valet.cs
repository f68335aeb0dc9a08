using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Meta.Equipment;

/// <summary>Dresses the hero in the best that he owns, for as long as the player has no gear screen to do so himself.</summary>
public static class Valet
{
    /// <summary>Puts on each piece that beats what its slot holds, and answers those pieces.</summary>
    public static List<EquipmentModel> Dress()
    {
        if (HomeDoors.Of(GameFeature.Loadout)?.Open is not null) return [];

        var better = DBHelper.GetListPlayerEquipmentItems(getPerkStat: false)
            .Where(Suits)
            .GroupBy(piece => piece.m_Type, (_, pieces) => pieces.OrderByDescending(piece => piece.CalcMainStat()).First())
            .Where(BeatsWhatIsWorn)
            .ToList();
        if (better.Count == 0) return better;

        DBHelper.Together(() =>
        {
            var loadout = DBHelper.GetPlayerEquipment();
            foreach (var piece in better) loadout.SetItem(SlotOf(piece), piece.m_Uid);
            DBHelper.AddNewItem(loadout);
            TaskCreator.AddTaskUpdatePlayerEquipment();
        });
        GameDataManager.getInstance().LoadHeroData();
        return better;
    }

    // Another kind of weapon plays differently, and the player could not take it off again.
    static bool Suits(EquipmentModel piece) => !piece.m_IsMergeMaterial
        && (piece.m_Type != EquipmentType.weapon || piece.m_NameCode == DBHelper.GetCurrentHero()?.m_Weapon.m_NameCode);

    static bool BeatsWhatIsWorn(EquipmentModel piece) =>
        DBHelper.GetPlayerEquipmentItemByUid(DBHelper.GetPlayerEquipment().GetItem(SlotOf(piece))) is not { } worn
        || piece.CalcMainStat() > worn.CalcMainStat();

    static EquipmentSlot SlotOf(EquipmentModel piece) => Enum.Parse<EquipmentSlot>($"{piece.m_Type}");
}
