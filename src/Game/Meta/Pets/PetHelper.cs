using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>What follows a click on one of the player's pets: its page, and then whatever he chose there.</summary>
public static class PetHelper
{
    /// <param name="slot">The place in which it was clicked; none in a list.</param>
    public static void ClickPet(PetModel? pet, bool isEquipped, PetSlot slot)
    {
        if (DBHelper.GetPetModelByUid(pet?.m_Uid) is { } stored) OpenPage(stored, isEquipped, slot).Forget("The page of a pet");
    }

    public static void PerformActionPet(PetModel pet, PopupEquipmentAction action, PetSlot slot)
    {
        if (DBHelper.GetPetModelByUid(pet.m_Uid) is not { } stored) return;
        if (action == PopupEquipmentAction.Equip) DoEquip(stored, slot);
        else if (action == PopupEquipmentAction.UnEquip) DoUnEquip(stored);
    }

    /// <summary>Takes the pet along, out of the place that it had; without a place, who has several is asked for one.</summary>
    public static void DoEquip(PetModel pet, PetSlot slot)
    {
        if (slot == PetSlot.none && PetUtils.GetAdditionalPetSlot() == 0) slot = PetSlot.main;
        if (slot == PetSlot.none) PopupPetEquip.getInstance().Show(pet);
        else ShowMoved(DBHelper.TryTogether(() =>
        {
            OfflineLogic.DoUnEquip(pet);
            return OfflineLogic.DoEquip(pet, slot);
        }));
    }

    public static void DoUnEquip(PetModel pet) => ShowMoved(OfflineLogic.DoUnEquip(pet));

    /// <summary>Asks how the pet is to be given up, does so and shows what came back. Answers the player's choice.</summary>
    public static async Task<ScrapType> DoScap(PetModel model)
    {
        if (DBHelper.GetPetModelByUid(model.m_Uid) is not { } pet) return ScrapType.None;

        var way = await PopupPetScrap.OpenAsync(pet);
        if (way < ScrapType.scrap) return way;

        bool wasAlong = DBHelper.CheckPlayerEquipping(pet.m_Uid);
        BaseResponse answer = way switch
        {
            ScrapType.scrap => OfflineLogic.DoScrapPet(pet),
            ScrapType.leveldown => OfflineLogic.DoLevelDownPet(pet),
            _ => OfflineLogic.DoDowngradePet(pet),
        };
        await Claiming.Show(answer, changed: () =>
        {
            SoundConfig.getInstance().PlaySoundUpgradeEquipment();
            Messages.Post(GameEvent.EVENT_RELOAD_PET, table: new Dictionary<string, object?> { ["reloadEquipment"] = !wasAlong });
            LogChange($"{way}", pet);
        });
        return way;
    }

    internal static void LogChange(string kind, PetModel pet) => QLGameLog.LogEvent(QLGameLogCode.pet_upgrade,
        ("upgrade_type", kind), ("item_name", pet.m_Namecode), ("item_level", pet.m_Level), ("item_rarity", pet.m_Rarity));

    static async Task OpenPage(PetModel pet, bool isEquipped, PetSlot slot)
    {
        using var hold = SceneHome.HoldPopups();
        switch (await PopupPetDetails.OpenAsync(pet, isEquipped, slot))
        {
            case PopupEquipmentAction.None: Messages.Post(GameEvent.EVENT_POPUP_DETAIL_CLOSE); break;
            case PopupEquipmentAction.Equip: DoEquip(pet, slot); break;
            case PopupEquipmentAction.UnEquip: DoUnEquip(pet); break;
            case PopupEquipmentAction.Scrap:
                if (await DoScap(pet) == ScrapType.Back) ClickPet(pet, isEquipped, slot);
                break;
        }
    }

    static void ShowMoved(BaseResponse? answer)
    {
        if (answer is not null)
            Claiming.Show(answer, changed: () => Messages.Post(GameEvent.EVENT_RELOAD_PET)).Forget("Changing who comes along");
    }
}
