using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;

namespace Gildrun.DevTools;

sealed class PetSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupPet>() with { World = 8, Prepare = () => Own(12), Seconds = 1 },
        Of<PopupPet>() with { Variant = "First" },
        Of<PopupPet>() with { Variant = "Resting", World = 8, Prepare = RestBasket },
        Of<PopupPetDetails>(() => PopupPetDetails.OpenAsync(Pet("BabyDragon", ItemRarity.Legendary, 14), isEquipped: true, PetSlot.main))
            with { World = 8 },
        Of<PopupPetDetails>(() => PopupPetDetails.OpenAsync(Pet("Kitten", ItemRarity.Common, 10), isEquipped: false, PetSlot.none))
            with { Variant = "Top" },
        Of<PopupEquipPet>(popup => popup.ShowPopup()) with { World = 8, Prepare = () => Own(9) },
        Of<PopupPetList>(popup => popup.ShowPopup(PopupPetListAction.List, PetSlot.none)) with { World = 8, Prepare = () => Own(24) },
        Of<PopupPetList>(popup => popup.ShowPopup(PopupPetListAction.Equip, PetSlot.main)) with { Variant = "Empty" },
        Of<PopupPetScrap>(() => PopupPetScrap.OpenAsync(Pet("Panda", ItemRarity.Rare, 1))),
        Of<PopupPetScrap>(() => PopupPetScrap.OpenAsync(Pet("Panda", ItemRarity.Rare, 12))) with { Variant = "Reset" },
        Of<PopupPetScrap>(() => PopupPetScrap.OpenAsync(Pet("Unicorn", ItemRarity.Epic_2, 12))) with { Variant = "Split" },
        Of<PopupFusePet>() with { World = 8, Prepare = () => Own(24) },
        Of<PopupFusePet>(Choose) with { World = 8, Variant = "Chosen", Prepare = () => Own(24) },
        Of<PopupFusionPetResult>(popup => popup.Show(Slime(ItemRarity.Epic), Slime(), Slime(), Slime())) with { Seconds = 3 },
        Of<PopupPetTrait>(popup => popup.Show(Trained())) with { World = 8 },
        Of<PopupPetTrait>() with { Variant = "Untrained", Prepare = () => Own(3) },
        Of<PopupPetTraitDetails>(popup => popup.Show(3)),
        Of<PopupPetTraitDetails>(popup => popup.Show(DBHelper.GetListTraitRate().Count)) with { Variant = "Top" },
        Of<PopupPetChange>() with { World = 8, Prepare = () => Own(14) },
        Of<PopupPetEquip>(popup => ChoosePlace()) with { World = 8, Prepare = () => Own(4) },
        Of<PopupPetMaterialShop>() with { World = 8 },
        Of<PetStatGuide>(),
    ];

    static void Own(int count)
    {
        string[] kinds = [.. DBHelper.GetListPet().Select(kind => kind.namecode)];
        var rows = Enumerable.Range(0, count)
            .Select(index => PetShare.NewPet(kinds[index % kinds.Length], index / kinds.Length % 7, 1 + index % 5))
            .Append(PetShare.NewPet(PetUtils.CreateMergeMaterialNameCode(), (int)ItemRarity.Epic, 1))
            .ToList();
        DBHelper.AddNewItems(rows);
        var slots = DBHelper.GetPlayerEquipment();
        slots.SetPet(PetSlot.main, rows[^2].uid);
        DBHelper.AddNewItem(slots);
        DBHelper.StampOfferPopup(PetUtils.AnyOffer);

        // Its announcement would lie over the sample.
        GameFeaturesUtils.SetUnlockFeature(GameFeature.TrainingPet);
    }

    static void RestBasket()
    {
        Own(12);
        for (int left = PetUtils.GetFreeChestsLeft(); left > 0; left--) PetUtils.CountFreeChest();
        DBHelper.SetChestTime(PetUtils.FreeChest, MyTimeManager.Now);
    }

    static PetModel Pet(string kind, ItemRarity rarity, int level)
    {
        var row = PetShare.NewPet(kind, (int)rarity, level);
        DBHelper.AddNewItem(row);
        return DBHelper.GetPetModelByUid(row)!;
    }

    static PetModel Slime(ItemRarity rarity = ItemRarity.Rare) => Pet("Slime", rarity, 7);

    static PetModel Trained()
    {
        var pet = Pet("Owlet", ItemRarity.Epic, 12);
        var state = DBHelper.State;
        string[] traits = ["ATK_SSS", "HP_B", "CD_F", "CritChance_SS"];
        foreach (var (place, trait) in traits.Index()) state.SetTrait(place, trait, pet.m_Uid);
        state.SetTraitLock(0, true);
        state.training_pet_material_spend[pet.m_Uid] = 420;
        state.training_material = 64;
        return pet;
    }

    static void Choose(PopupFusePet page)
    {
        page.Show();
        page.OnSelectItem(page.Selection.First ?? MergeOrder.Overview(DBHelper.GetListPlayerPetModels()).FirstOrDefault());
    }

    static void ChoosePlace()
    {
        PopupPet.Open();
        PopupPetEquip.getInstance().Show(DBHelper.GetListPlayerPetModels()[0]);
    }
}
