using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class PurchaseTests : GuestTest
{
    static readonly PurchaseItemData s_Paid = new() { iap_id = "product" };

    static DBShopItem Ninja => DBHelper.GetShopByNameCode("Hero_Ninja")!;

    [Fact]
    public void GoodsCounterReceiptAndMarkAreStoredTogether()
    {
        Await(OfflineLogic.PurchaseShopItem(s_Paid, Ninja, markBought: gameData => gameData.data.purchase_count++));

        KillAndStart();
        Assert.NotNull(DBHelper.GetDBPlayerHeroByNameCode("Ninja"));
        Assert.Equal((1, 1), (DBHelper.GetShopBuy("Hero_Ninja"), State.purchase_count));
        Assert.True(DBHelper.GetList<DBPlayerShopItem>() is [{ item_code: "Hero_Ninja", iap_id: "product", type: "shop" }]);
        Assert.Contains(TaskConstant.TASK_ADD_SHOP_ITEM, Queued());
    }

    [Fact]
    public void NothingIsGrantedUnpaidOrBeyondTheLimit()
    {
        Assert.Equal(ErrorCode.PURCHASE_FAIL, Await(OfflineLogic.PurchaseShopItem(null, Ninja)).error_code);
        Assert.Equal(1, Await(OfflineLogic.PurchaseShopItem(s_Paid, Ninja)).success);
        long rubies = Data.ruby;

        Assert.Equal(ErrorCode.SHOP_SOLD_OUT, Await(OfflineLogic.PurchaseShopItem(s_Paid, Ninja)).error_code);
        Assert.Equal((rubies, 1), (Data.ruby, DBHelper.GetShopBuy("Hero_Ninja")));
    }

    [Fact]
    public void TheFuseOfferSellsItsPieceAndNothingWithoutOne()
    {
        var row = DBHelper.GetShopByNameCode("FusePack")!;
        Assert.Equal(0, Await(OfflineLogic.PurchaseShopItem(s_Paid, row)).success);

        int heard = 0;
        Messages.Observe(this, NotificationKey.OnPurchaseEquipsIngame, () => heard++);
        OfferFuseMgr.offer_fuse = new OfferFuseData { shopItem = row, itemNameCode = "Crossbow", rarity = 2 };
        var answer = Await(OfflineLogic.PurchaseShopItem(s_Paid, row, ingame: true));

        Assert.True(answer.data?.equipments is [{ e_name_code: "Crossbow", rarity: 2, level: 1 }]);
        Assert.Equal(1, heard);
    }
}
