using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>A place for a pet that comes along: with its pet, free, or for sale.</summary>
[Requires(typeof(Button))]
public sealed class PetDeployBtn : Component
{
    public PetSlot m_PetSlot = PetSlot.main;

    [Child] PetPreview m_CurrentPetContainer = null!;
    [Child] Label m_PetName = null!;
    [Child] SceneObject plus_anim = null!;
    [Child] SceneObject m_Lock = null!;
    [Child] PriceButton m_BuyBtn = null!;

    /// <summary>The pet that stands here.</summary>
    public PetModel? Pet { get; private set; }

    static PetSlot Next => PetSlot.main + 1 + PetUtils.GetAdditionalPetSlot();

    /// <summary>Only the next place shows that it is for sale.</summary>
    public void LoadCurrentSelectedPet()
    {
        bool isOwned = PetUtils.CheckSlotUnlocked(m_PetSlot);
        Pet = isOwned ? DBHelper.GetPetModelByUid(DBHelper.GetPlayerEquipment().GetPet(m_PetSlot)) : null;
        Object.SetActive(isOwned || m_PetSlot == Next);
        m_CurrentPetContainer.SetPet(Pet);
        plus_anim.SetActive(isOwned && Pet is null);
        m_PetName.SetActive(isOwned);
        m_PetName.Term = Pet is null ? "GameFeatures/Pet" : $"Pet/{Pet.m_Namecode}";
        m_Lock.SetActive(!isOwned);
        m_BuyBtn.SetActive(!isOwned);
        Object.GetOrAdd<Button>().Focusable = isOwned;
        if (!isOwned && Order() is { } order) m_BuyBtn.Show(() => order.Deal);
    }

    /// <summary>The place is paid and counted in one transaction.</summary>
    public void ClickBuyMoreSlot()
    {
        QLGameLog.FirebaseLogEvent("buy_more_pet_slot_click", []);
        Order()?.ToSale().Start(this);
    }

    ShopOrder? Order() => DBHelper.GetShopByNameCode(PetUtils.ShopRowOf(m_PetSlot)) is not { } row ? null : new ShopOrder(row)
    {
        Location = "popup_pet",
        MarkBought = _ => PetUtils.IncreaseAdditionalPetSlot(),
        Changed = () =>
        {
            QLGameLog.FirebaseLogEvent("buy_more_pet_slot_click_success", []);
            PopupPet.instance?.LoadCurrentSelectedPet();
        },
    };
}
