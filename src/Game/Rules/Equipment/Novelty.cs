using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>The "new" marks of gear, stones and pets.</summary>
public static class Novelty
{
    /// <summary>Takes the marks of what the player has seen.</summary>
    public static void NoteSeen(IEnumerable<string> uids)
    {
        HashSet<string> seen = [.. uids];
        Take<DBPlayerEquipmentItem>(TaskConstant.TASK_ADD_PLAYER_EQUIPMENT_ITEM);
        Take<DBPlayerAlchemyStoneItem>(TaskConstant.TASK_ADD_PLAYER_ALCHEMY_STONE_ITEM);
        Take<DBPlayerPetItem>(TaskConstant.TASK_ADD_PLAYER_PET_ITEM);

        void Take<T>(string change) where T : OwnedRow
        {
            var rows = DBHelper.GetList<T>().FindAll(row => row.onNew > 0 && seen.Contains(row.uid));
            if (rows.Count == 0) return;

            DBHelper.Together(() =>
            {
                rows.ForEach(row => row.onNew = 0);
                DBHelper.AddNewItems(rows);
                rows.ForEach(row => TaskCreator.AddTaskNoteSeen(change, row.uid));
            });
        }
    }
}
