using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>The cells of the meadow's chests.</summary>
public enum PetChestType { Free, Ruby, Ruby10 }

/// <summary>One way to hatch a pet: the basket of the day, an egg, or ten.</summary>
public sealed class PetChestItem : Component
{
    static readonly string[] s_Changes =
        [GameEvent.EVENT_SHOP_UPDATE_ITEM, GameEvent.EVENT_CLAIM_PET_PASS, NotificationKey.OnRewardedVideoStateChange];

    public PetChestType petChestType;

    [Child] SceneObject petChestImg = null!;
    [Child] SceneObject m_Picture = null!;
    [Child] PriceButton m_BtnBuy = null!;
    [Child] TimeLeft txtFreeTime = null!;

    DateTime m_Day;

    DBShopItem? Row => field ??= DBHelper.GetShopByNameCode(petChestType == PetChestType.Free ? PetUtils.FreeChest : "Pet");

    /// <summary>Worked out anew whenever it is asked, so that a free chest ends with its opening.</summary>
    bool IsFree => petChestType == PetChestType.Free && PetUtils.GetFreeChestsLeft() > 0;

    public void UpdateUI()
    {
        if (Row is not { } row) return;

        m_Day = MyTimeManager.Now.Date;
        m_BtnBuy.Wording = ShopLook.KeysOf;
        m_BtnBuy.Button.ComesFirst = IsFree;
        m_BtnBuy.Show(() => IsFree ? Price.Free : WithoutCount(OrderOf(row).Deal));
        MyUtils.ShowNoticeOnObject(petChestImg, IsFree || petChestType == PetChestType.Free && ShopUtils.IsFreeToOpen(row));
        if (!IsFree) ShopLook.CountToFree(txtFreeTime, row, UpdateUI);
        else txtFreeTime.SetActive(false);
    }

    public void OnClickBuy()
    {
        if (Row is not { } row) return;
        if (IsFree) Claiming.Start(this, OfflineLogic.GetFreePet, () => Messages.Post(GameEvent.EVENT_UPDATE_PET_COUNT));
        else if (OrderOf(row) is var order && order.Deal.Wait > 0) Shortage.Show(Price.Of(RewardType.pet, 1));
        else order.ToSale().Start(this);
    }

    protected override void OnEnable()
    {
        m_BtnBuy.Button.Ground = Get<Rect>();
        foreach (string change in s_Changes) Messages.Observe(this, change, UpdateUI);
        Messages.Observe(this, GameEvent.EVENT_UPDATE_PET_COUNT, UpdateUI);
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);

    // The day can turn while the meadow is open.
    protected override void OnFrame()
    {
        if (petChestType == PetChestType.Free && m_Day != MyTimeManager.Now.Date) UpdateUI();
    }

    // The line over the button counts already.
    static Deal WithoutCount(Deal deal) => deal.Wait > 0 ? deal with { Wait = 0, Locked = "Shop/not_on_sale" } : deal;

    /// <summary>A key that the player holds comes before an ad, and an ad before rubies.</summary>
    ShopOrder OrderOf(DBShopItem row) => new(row, petChestType switch
    {
        PetChestType.Ruby10 => ShopWay.Ten,
        PetChestType.Free when !ShopUtils.OpensByKey(row) => ShopWay.Ad,
        _ => ShopWay.Price,
    })
    {
        Preview = m_Picture,
        UseAltKeys = petChestType == PetChestType.Ruby10,
        Location = "popup_pet",
    };
}

/// <summary>The three chests, and the line that counts to the sure epic pet.</summary>
public sealed class PetChest : Component
{
    [Child] PetChestItem[] m_Chests = [];
    [Child] SceneObject m_Pity = null!;
    [Child] Label txtPity = null!;

    public void UpdateUI()
    {
        foreach (var chest in m_Chests) chest.UpdateUI();
        UpdatePity();
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, UpdatePity);

    protected override void OnDisable() => Messages.Remove(this);

    void UpdatePity()
    {
        var egg = DBHelper.GetShopByNameCode("Pet");
        m_Pity.SetActive(egg is { data.pity_box: not "" });
        if (egg is null) return;

        int openings = ShopUtils.GetOpeningsToAltPity(egg);
        txtPity.Text = Texts.Of(openings > 1 ? "Shop/txt_special_alt_pity_count" : "Shop/txt_special_alt_pity_guarantee", openings);
    }
}
