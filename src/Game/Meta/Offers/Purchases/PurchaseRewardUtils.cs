using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Offers;

/// <summary>The gifts that follow a purchase in the store. The server sends each as a letter when its delay is over.</summary>
public static class PurchaseRewardUtils
{
    const int First = 0, AnyOne = 1, OneAfterAnother = 2;

    public static void UpdatePurchase(string iapId)
    {
        if (DBHelper.GetPurchaseReward(iapId) is not { } row) return;

        string[] entries = row.reward_list.Split(',');
        switch (row.type)
        {
            case First:
                GetReward(entries[0], row.delay);
                break;
            case AnyOne:
                GetReward(Dice.Pick(entries), row.delay);
                break;
            case OneAfterAnother:
                foreach (var (order, entry) in entries.Index()) GetReward(entry, row.delay * order);
                break;
        }
    }

    static void GetReward(string reward, int delay) => TaskCreator.AddTaskUpdatePurchaseReward(
        new PurchaseRewardData { uid = PlayerRow.NewUid(), rewards = GachaManager.GetBPOffer(reward) ?? new(), delay = delay });
}
