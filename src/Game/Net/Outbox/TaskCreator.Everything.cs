using Gildrun.Data;

namespace Gildrun.Net;

public static partial class TaskCreator
{
    /// <summary>Queues the player's registration and every record, for a server that may have none of them.</summary>
    public static void AddTasksForEverything() => DBHelper.Together(() =>
    {
        AddTaskCreatePlayer();
        AddTaskUpdateGameData();
        DBHelper.GetListPlayerHeros().ForEach(hero => AddTaskUpdateHeroId(hero.uid));
        DBHelper.GetListPlayerUpgrades().ForEach(AddTaskPlayerUpgrade);
        DBHelper.GetList<DBPlayerEquipmentItem>().ForEach(AddTaskUpdatePlayerEquipmentItem);
        DBHelper.GetList<DBPlayerAlchemyStoneItem>().ForEach(AddTaskUpdatePlayerAlchemyStoneItem);
        DBHelper.GetList<DBPlayerPetItem>().ForEach(AddTaskUpdatePlayerPetItem);
        AddTaskUpdatePlayerEquipment();
        DBHelper.GetList<DBPlayerStamina>().ForEach(AddTaskUpdateStamina);
        DBHelper.GetList<DBPlayerShopItem>().ForEach(AddTaskAddShopItem);
        DBHelper.GetList<DBPlayerGiftCode>().FindAll(code => code.is_receive).ForEach(AddUpdatePlayerGiftCode);
    });
}
