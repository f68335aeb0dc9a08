using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Net;

public static partial class TaskCreator
{
    /// <summary>
    /// Queues the player's registration and every record that another device would need, for a server that may have none of them. A year's
    /// receipts would hold them up for hours.
    /// </summary>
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
        string period = StaminaUtils.GetTimeFrameNow();
        DBHelper.GetList<DBPlayerStamina>().FindAll(bought => bought.time_frame == period).ForEach(AddTaskUpdateStamina);
        DBHelper.GetList<DBPlayerGiftCode>().FindAll(code => code.is_receive).ForEach(AddUpdatePlayerGiftCode);
    });
}
