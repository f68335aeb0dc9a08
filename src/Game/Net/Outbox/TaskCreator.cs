using Gildrun.Data;
using static Gildrun.Net.TaskConstant;

namespace Gildrun.Net;

/// <summary>Queues a row for each kind of local change. Call it after the change was saved, and in the same transaction.</summary>
public static partial class TaskCreator
{
    public static void AddTaskCreatePlayer() => Override(TASK_CREATE_PLAYER);

    public static void AddTaskUpdatePlayerData(Dictionary<string, string> fields) => Override(TASK_UPDATE_PLAYER_DATA, Json.Write(fields));

    /// <param name="former">What he is called again if the server refuses the new name.</param>
    public static void AddTaskRename(string name, string former) =>
        AddTaskUpdatePlayerData(new() { ["username"] = name, [TaskRunner.FormerName] = former });

    public static void AddTaskUpdateGameData() => Override(TASK_UPDATE_GAME_DATA);

    public static void AddTaskUpdateHeroId(string heroUid) => Override(TASK_UPDATE_HERO_ID, heroUid);

    public static void AddTaskUpdatePlayerEquipment() => Override(TASK_UPDATE_PLAYER_EQUIPMENT);

    public static void AddTaskUpdatePlayerEquipmentItem(DBPlayerEquipmentItem item) => Override(TASK_ADD_PLAYER_EQUIPMENT_ITEM, item.uid);

    public static void AddTaskUpdatePlayerAlchemyStoneItem(DBPlayerAlchemyStoneItem stone) =>
        Override(TASK_ADD_PLAYER_ALCHEMY_STONE_ITEM, stone.uid);

    public static void AddTaskUpdatePlayerPetItem(DBPlayerPetItem pet) => Override(TASK_ADD_PLAYER_PET_ITEM, pet.uid);

    public static void AddTaskPlayerUpgrade(DBPlayerUpgrade talent) => Override(TASK_UPDATE_PLAYER_UPGRADE, talent.upgrade_name);

    public static void AddDeleteEquipmentItems(IEnumerable<string> uids) => Delete(TASK_DELETE_PLAYER_EQUIPMENT_ITEM, uids);

    /// <summary>Deletes gear, and what no request of its own can: heroes, talents and bought stamina.</summary>
    /// <param name="lists">The gear's ids as "item_list", the others by the names of a download, which a server may pass over.</param>
    public static void AddDeleteRows(object lists) => Increment(TASK_DELETE_PLAYER_EQUIPMENT_ITEM, lists);

    public static void AddDeleteAlchemyItems(IEnumerable<string> uids) => Delete(TASK_DELETE_PLAYER_ALCHEMY_STONE_ITEM, uids);

    public static void AddDeletePetItems(IEnumerable<string> uids) => Delete(TASK_DELETE_PLAYER_PET_ITEM, uids);

    public static void AddTaskAddShopItem(DBPlayerShopItem purchase) => Increment(TASK_ADD_SHOP_ITEM, purchase);

    public static void AddTaskAddOfferItem(DBPlayerOffer purchase) => Increment(TASK_ADD_OFFER_ITEM, purchase);

    public static void AddUpdatePlayerGiftCode(DBPlayerGiftCode giftCode) => Increment(TASK_UPDATE_PLAYER_GIFT_CODE, giftCode);

    /// <summary>Queues a fight with a clan's dragon that the server could not be asked about.</summary>
    public static void AddLateFight(int clanId, int medals) => AddLateWrite(new LateWrite
    {
        path = APIHelper.ClanFightPath,
        body = Json.Write(new { clan_id = clanId, total_medal = medals, request_id = PlayerRow.NewUid() }),
        clan_id = clanId,
    });

    internal static void AddLateWrite(LateWrite write) => Increment(TASK_LATE_WRITE, write);

    public static void AddTaskUpdateStamina(DBPlayerStamina stamina) => Increment(TASK_UPDATE_STAMINA, stamina);

    public static void AddTaskUpdatePurchaseReward(PurchaseRewardData reward) => Increment(TASK_UPDATE_PURCHASE_REWARD, reward);

    /// <summary>
    /// Only a season's best run counts, so that of two runs that wait the better one stays. The run names its season, for it may arrive
    /// when that is over.
    /// </summary>
    public static void AddTaskCreateEndlessMatch(int floor, float time)
    {
        var run = new EndlessRun(floor, (int)time, DBHelper.State.GetEndlessData().season_id);
        UpdateTaskMgr.KeepOne(TASK_CREATE_ENDLESS_MATCH, Json.Write(run), waiting => run.Replaces(Json.Read<EndlessRun>(waiting)));
    }

    /// <summary>Queues what a grant changed: its new items and heroes one by one, and all else with the game data.</summary>
    public static void UpdateReward(BaseRewardData? reward)
    {
        if (reward is null) return;

        DBService.getInstance().Transaction(() =>
        {
            AddTaskUpdateGameData();
            reward.equipments.ForEach(AddTaskUpdatePlayerEquipmentItem);
            reward.alchemy_stones.ForEach(AddTaskUpdatePlayerAlchemyStoneItem);
            reward.pets.ForEach(AddTaskUpdatePlayerPetItem);
            reward.unlock_heros.ForEach(hero => AddTaskUpdateHeroId(hero.uid));
        });
    }

    static void Override(string name, string data = "") => UpdateTaskMgr.CreateTask(name, TYPE_OVERRIDE, data);

    static void Increment(string name, object record) => UpdateTaskMgr.CreateTask(name, TYPE_INCREMENT, Json.Write(record));

    static void Delete(string name, IEnumerable<string> uids) => Increment(name, new { item_list = uids });
}
