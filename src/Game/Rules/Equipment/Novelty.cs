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
        Take<DBPlayerEquipmentItem>(TaskCreator.AddTaskUpdatePlayerEquipmentItem);
        Take<DBPlayerAlchemyStoneItem>(TaskCreator.AddTaskUpdatePlayerAlchemyStoneItem);
        Take<DBPlayerPetItem>(TaskCreator.AddTaskUpdatePlayerPetItem);

        void Take<T>(Action<T> queue) where T : OwnedRow
        {
            var rows = DBHelper.GetList<T>().FindAll(row => row.onNew > 0 && seen.Contains(row.uid));
            if (rows.Count == 0) return;

            DBHelper.Together(() =>
            {
                rows.ForEach(row => row.onNew = 0);
                DBHelper.AddNewItems(rows);
                rows.ForEach(queue);
            });
        }
    }
}
