using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Offers;
using Gildrun.Net;

namespace Gildrun.Rules;

// Putting gear and stones on, and taking them off.
public static partial class OfflineLogic
{
    public static BaseResponse DoEquip(EquipmentModel model) => OnGear<BaseResponse>(model, (_, gear, _) =>
    {
        if (!EquipmentUtils.IsWearable(gear)) return Refuse<BaseResponse>(ErrorCode.NONE);

        var slots = DBHelper.GetPlayerEquipment();
        slots.SetItem(EquipmentUtils.SlotOf(gear.m_Type), gear.m_Uid);
        SaveLoadout(slots);
        return Done<BaseResponse>();
    });

    /// <summary>Puts on all that makes the hero stronger.</summary>
    public static BaseResponse DoEquipBest() => Operation(_ =>
    {
        var slots = DBHelper.GetPlayerEquipment();
        foreach (var gear in EquipmentUtils.FindStronger(HeroUtils.GetListEquipments(getPerkStat: false)))
            slots.SetItem(EquipmentUtils.SlotOf(gear.m_Type), gear.m_Uid);
        SaveLoadout(slots);
        return Done<BaseResponse>();
    });

    /// <summary>A stone that sits in another socket moves.</summary>
    public static BaseResponse DoEquip(AlchemyStoneModel model, AlchemySlotType slot) => Operation(gameData =>
    {
        if (!Enum.IsDefined(slot) || DBHelper.GetDBPlayerAlchemyFromDB(model.m_Uid) is null) return Refuse<BaseResponse>(ErrorCode.NONE);

        var slots = DBHelper.GetPlayerEquipment();
        ClearEquipment(slots, model.m_Uid);
        slots.SetItem(EquipmentUtils.SlotOf(slot), model.m_Uid);
        LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.EquipAlchemyStone, 1);
        SaveLoadout(slots);
        return Done<BaseResponse>();
    });

    /// <summary>Takes off a piece or a stone.</summary>
    public static BaseResponse DoUnEquip(OwnedItemModel model) => Operation(_ =>
    {
        TakeOff([model.m_Uid]);
        return Done<BaseResponse>();
    });

    /// <summary>Empties every slot that names the uid, a pet's too, and answers whether there was one. The caller stores the row.</summary>
    public static bool ClearEquipment(DBPlayerEquipment playerEquipment, string uid) => Replace(playerEquipment, uid, heir: "");

    /// <summary>A step of whatever takes off or uses up gear, stones or pets: no slot names them afterwards.</summary>
    /// <param name="heirOf">The uid of what has come of one. It stands in the first of the slots that it inherits.</param>
    static void TakeOff(IReadOnlyCollection<string> uids, Func<string, string>? heirOf = null)
    {
        var slots = DBHelper.GetPlayerEquipment();
        var worn = slots.GetWorn().FindAll(uids.Contains);
        foreach (string uid in worn)
        {
            string heir = heirOf?.Invoke(uid) ?? "";
            Replace(slots, uid, slots.GetWorn().Contains(heir) ? "" : heir);
        }
        if (worn.Count > 0) SaveLoadout(slots);
    }

    static bool Replace(DBPlayerEquipment slots, string uid, string heir)
    {
        if (uid == "") return false;

        var itemSlots = Array.FindAll(Enum.GetValues<EquipmentSlot>(), slot => slots.GetItem(slot) == uid);
        var petSlots = Array.FindAll(Enum.GetValues<PetSlot>(), slot => slots.GetPet(slot) == uid);
        foreach (var slot in itemSlots) slots.SetItem(slot, heir);
        foreach (var slot in petSlots) slots.SetPet(slot, heir);
        return itemSlots.Length + petSlots.Length > 0;
    }

    static void SaveLoadout(DBPlayerEquipment slots)
    {
        DBHelper.AddNewItem(slots);
        Novelty.NoteSeen(slots.GetWorn());
        GameUtils.CalcPowerHero(isNoti: true, doSaveGameData: false);
        TaskCreator.AddTaskUpdatePlayerEquipment();
    }

    /// <summary>An operation on a piece as it is stored now, whatever a screen remembers of it. One that is gone is refused.</summary>
    static T OnGear<T>(EquipmentModel model, Func<DBGameData, EquipmentModel, DBPlayerEquipmentItem, T> steps)
        where T : BaseResponse, new() => Operation(gameData =>
        DBHelper.GetDBPlayerEquipmentFromDB(model.m_Uid) is { } row && DBHelper.GetPlayerEquipmentFromDB(row) is { } gear
            ? steps(gameData, gear, row)
            : Refuse<T>(ErrorCode.NONE));
}
