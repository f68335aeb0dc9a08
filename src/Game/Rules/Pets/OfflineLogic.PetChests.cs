using Gildrun.Data;
using Gildrun.Meta.Pets;
using Gildrun.Net;

namespace Gildrun.Rules;

// The chest that opens for nothing.
public static partial class OfflineLogic
{
    /// <summary>One that turns out to be empty does not count.</summary>
    public static BaseRewardResponse GetFreePet() => Operation(gameData =>
    {
        if (PetUtils.GetFreeChestsLeft() < 1) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        if (GachaManager.OpenGachaBox(DBHelper.GetShopByNameCode(PetUtils.FreeChest)?.box) is not { } bundle)
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        PetUtils.CountFreeChest();
        return Granted(bundle, gameData, "pet_chest_free");
    });
}
