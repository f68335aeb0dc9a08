using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The meadow and its popups, by their buttons.</summary>
public sealed class PetScreenTests : HomeTest
{
    public PetScreenTests()
    {
        Clear(worlds: 4);
        foreach (var feature in new[] { GameFeature.Loadout, GameFeature.Pet, GameFeature.EquipPet, GameFeature.TrainingPet, GameFeature.Arena })
            State.SetUnlockedFeature(feature);
        DBHelper.ReplaceItems<DBPlayerPetItem>([]);
        foreach (string offer in new[] { "PetHeroPack", PetUtils.AnyOffer }) DBHelper.SetOfferPopupTime(offer, MyTimeManager.Now);
    }

    static DBPlayerEquipment Loadout => DBHelper.GetPlayerEquipment();

    [Fact]
    public void TheFreeChestIsFreeOnceADayAlsoWhileTheMeadowStaysOpen()
    {
        GoHome();
        PopupPet.Open();
        Seconds(1);
        Tap(Key.Down);
        Assert.Equal(Chest(PetChestType.Free).Button, Focus.Selected);
        for (int day = 1; day <= 2; day++)
        {
            var chest = Chest(PetChestType.Free);
            Assert.Equal(PriceKind.Free, chest.Deal?.Price.Kind);
            Press(chest.Button);
            SeeThrough(() => PopupManager.Top is PopupPet);
            Assert.Equal((day, PriceKind.Ad), (DBHelper.GetListPlayerPet().Count, Chest(PetChestType.Free).Deal?.Price.Kind));
            Assert.Equal(0, Rules.OfflineLogic.GetFreePet().success);

            Clock.Fake(Clock.UtcNow.AddDays(1));
            Seconds(1);
        }
    }

    [Fact]
    public void AfterTheFreeBasketTheMarkStaysWithThePets()
    {
        GoHome();
        PopupMessage.Show("By keys");
        Seconds(1);
        Tap(Key.Enter);
        Seconds(1);
        PopupPet.Open();
        Seconds(1);
        Tap(Key.Enter);
        Seconds(1);
        SeeThrough(() => PopupManager.Top is PopupPet);
        Seconds(1);
        Assert.Equal("DeployBtn", Focus.Selected?.Object.Name);
    }

    [Fact]
    public void WhoClosesAWindowByOneClickTooManyOpensNoOfferBehindIt()
    {
        GoHome();
        PopupPet.Open();
        Seconds(1);
        PopupPetList.getInstance().ShowPopup(PopupPetListAction.List, PetSlot.none);
        Seconds(1);
        var cross = Part<Button>("BtnClose").Rect.CanvasCenter;
        Assert.Contains(Some(PopupPet.instance).Object.GetAllInChildren<OfferItem>(), offer => offer.Get<Rect>()?.Contains(cross) == true);
        Hammer(cross, presses: 4, every: 0.8f);
        Assert.IsType<PopupPet>(PopupManager.Top);
    }

    [Fact]
    public void ABasketThatRestsCountsItsTimeOnce()
    {
        State.skip_ads_token = 1;
        GoHome();
        PopupPet.Open();
        Seconds(1);
        for (int opening = 1; opening <= 2; opening++)
        {
            Press(Chest(PetChestType.Free).Button);
            SeeThrough(() => PopupManager.Top is PopupPet);
            Seconds(2);
        }
        var basket = Some(Chest(PetChestType.Free).Object.GetInParent<PetChestItem>()).Object;
        Assert.Equal((2, 1), (DBHelper.GetListPlayerPet().Count, basket.GetAllInChildren<TimeLeft>().Count(count => count.IsLive)));
    }

    [Fact]
    public void APetMovesFromPlaceToPlaceAndWhoIsUsedUpLeavesIt()
    {
        var (one, other) = (Own("Kitten", ItemRarity.Rare), Own("Puppy", ItemRarity.Common));
        PetUtils.IncreaseAdditionalPetSlot();
        GoHome();
        PopupPet.Open();
        Seconds(1);
        Press("DeployBtn");
        Assert.IsType<PopupPetList>(PopupManager.Top);
        Press(Cell(one));
        Assert.Equal((one.uid, ""), (Loadout.pet_main, Loadout.pet_main_2));

        Press("DeployBtn2");
        Press(Cell(one));
        Assert.Equal(("", one.uid), (Loadout.pet_main, Loadout.pet_main_2));

        Press("m_PetListBtn");
        Press(Cell(other));
        Press("btnEquip");
        Assert.True(PopupPetEquip.IS_EQUIPPING_PET);
        Escape();
        Assert.Equal((false, ""), (PopupPetEquip.IS_EQUIPPING_PET, Loadout.pet_main));
        Press("m_PetListBtn");
        Press(Cell(other));
        Press("btnEquip");
        Press("btnMask");
        Assert.Equal((other.uid, one.uid), (Loadout.pet_main, Loadout.pet_main_2));
        Assert.Equal(2, SceneObject.FindAll<PetDeployBtn>().Count(place => place.IsLive && place.Pet is not null));
    }

    [Fact]
    public void WhoHasOnePlaceIsNotAskedForIt()
    {
        var pet = Own("Kitten", ItemRarity.Rare);
        GoHome();
        PopupPet.Open();
        Seconds(1);
        Press("m_PetListBtn");
        Press(Cell(pet));
        Press("btnEquip");
        Assert.Equal((false, pet.uid), (PopupPetEquip.IS_EQUIPPING_PET, Loadout.pet_main));
    }

    [Theory]
    [InlineData("m_ScrapTab", true)]
    [InlineData("m_LevelDownTab", false)]
    [InlineData("m_DowngradeTab", false)]
    public void TheQuestionNamesTrainingAndPlaceOnlyWhenTheyGoAndTheAmberThatIsLost(string way, bool losesAll)
    {
        var pet = DBHelper.GetPetModelByUid(Own("Kitten", ItemRarity.Epic_2, level: 11))!;
        State.SetTrait(0, "HP_S", pet.m_Uid);
        Rules.OfflineLogic.DoEquip(pet, PetSlot.main);
        GoHome();
        PetHelper.DoScap(pet).Forget("A test");
        Seconds(1);
        Click(way);
        Press("m_BtnScrap");
        string question = Some(PopupGiveUp.instance).Message;
        Assert.Contains(Texts.Of("Pet/amber_lost", 2), question);
        Assert.Equal((losesAll, losesAll), (question.Contains("Trained"), question.Contains("With you in battle")));

        Press("m_BtnLeft");
        Assert.Equal((losesAll, losesAll, 0), (State.pet_trait.Count == 0, Loadout.pet_main == "", State.pet_evolve_material));
    }

    [Fact]
    public void WhereAPetCanBeFedEachButtonOnTheWayToItCalls()
    {
        Rules.OfflineLogic.DoEquip(DBHelper.GetPetModelByUid(Own("Kitten", ItemRarity.Rare))!, PetSlot.main);
        DBHelper.ReplaceItems<DBShopItem>([]);
        while (PetUtils.GetFreeChestsLeft() > 0) PetUtils.CountFreeChest();

        Assert.Equal((false, true), (CallsWith(food: 0), CallsWith(food: 1_000)));

        bool CallsWith(int food)
        {
            (Data.gold, State.pet_material) = (100_000, food);
            return LoadoutDoor.Calls(GameFeature.Pet);
        }
    }

    [Fact]
    public void ATrainingThatCannotBeReadYetIsNotPaidForAgain()
    {
        var pet = Own("Kitten", ItemRarity.Rare);
        State.training_material = 10_000;
        PopupPetTrait.getInstance().Show(DBHelper.GetPetModelByUid(pet)!);
        Seconds(1);
        PopupPetTrait.instance?.OnClickSummonTrait();
        int left = State.training_material;
        var rows = Some(PopupPetTrait.instance).Object.GetAllInChildren<CardTurn>();
        float stillSince = 0;
        for (int frame = 0; frame < 300 && State.training_material == left; frame++)
        {
            Frames(1);
            stillSince = rows.All(row => row.Angle == 0) ? stillSince + 1 : 0;
            PopupPetTrait.instance?.OnClickSummonTrait();
        }
        Assert.True(stillSince > 0 && State.training_material < left);
    }

    [Fact]
    public void APetsPageShowsWhatItHasGainedInTraining()
    {
        var pet = DBHelper.GetPetModelByUid(Own("Kitten", ItemRarity.Legendary).uid)!;
        State.training_material = 10_000;
        GoHome();
        _ = PopupPetDetails.OpenAsync(pet, isEquipped: false, PetSlot.none);
        string before = Attack();
        PopupPetDetails.instance?.OnClickTraining();
        for (int training = 0; training < 30 && Attack() == before; training++)
        {
            Seconds(2);
            PopupPetTrait.instance?.OnClickSummonTrait();
        }
        Assert.NotEqual(before, Attack());
        Assert.Equal(NumberHelper.Stat(pet.CalcStat()!.m_ATK), Attack());

        static string Attack() => PopupPetDetails.instance!.Object.FindBelow("txtATK")!.Get<Label>()!.Text;
    }

    [Fact]
    public void APetsPageTellsBeforehandWhatFeedingAdds()
    {
        var pet = DBHelper.GetPetModelByUid(Own("Kitten", ItemRarity.Legendary).uid)!;
        (Data.gold, State.pet_material) = (100_000, 1000);
        GoHome();
        _ = PopupPetDetails.OpenAsync(pet, isEquipped: false, PetSlot.none);
        Seconds(0.5f);

        float before = pet.CalcStat()!.m_HP;
        string gain = PopupPetDetails.instance!.Object.FindBelow("txtHPGain")!.Get<Label>()!.Text;
        Press("btnUpgrade");
        Assert.Equal(NumberHelper.StatGain(before, pet.CalcStat()!.m_HP), gain);
        Assert.NotEqual("+0", gain);
    }

    [Theory]
    [InlineData(ItemRarity.Common, false, true)]
    [InlineData(ItemRarity.Common, true, false)]
    [InlineData(ItemRarity.Legendary, false, false)]
    public void AllThatIsSavedGoesIntoAPetThatStaysBehindOnlyWhenThePlayerSaysSo(ItemRarity rarity, bool hasFreePlace, bool asks)
    {
        var (along, pet) = (Own("Kitten", ItemRarity.Rare, level: 10), Own("Kitten", rarity));
        if (!hasFreePlace) Rules.OfflineLogic.DoEquip(DBHelper.GetPetModelByUid(along)!, PetSlot.main);
        (Data.gold, State.pet_material) = (100_000, 200);
        GoHome();
        PetHelper.ClickPet(DBHelper.GetPetModelByUid(pet), isEquipped: false, PetSlot.none);
        Seconds(1);
        Press("btnMaxlevel");
        Assert.Equal((asks, !asks), (PopupGiveUp.IsOpen, Level() > 1));
        if (!asks) return;

        Assert.Contains("Pet Biscuit ×", PopupGiveUp.instance?.Message);
        Press("m_BtnLeft");
        Assert.True(Level() > 1);

        int Level() => DBHelper.GetPlayerPetByUID(pet.uid)!.level;
    }

    [Theory]
    [InlineData(ItemRank.B, 1, true)]
    [InlineData(ItemRank.C, 1, false)]
    [InlineData(ItemRank.B, 4, false)]
    [InlineData(ItemRank.S, 10, false)]
    [InlineData(ItemRank.SS, 10, true)]
    public void WhichTraitIsStrongGoesByWhatItsTrainingBrings(ItemRank rank, int level, bool isStrong) =>
        Assert.Equal(isStrong, TraitUtils.IsStrong(new("", "", TraitStats.ATK, rank, 1), level));

    [Fact]
    public void AStrongTraitIsTrainedAwayOnlyWhenThePlayerSaysSo()
    {
        var pet = Own("Kitten", ItemRarity.Legendary);
        (State.training_material, State.training_special_material) = (10_000, 9);
        State.SetTrait(0, "ATK_F", pet.uid);
        State.SetTrait(1, "HP_S", pet.uid);
        PopupPetTrait.getInstance().Show(DBHelper.GetPetModelByUid(pet)!);
        Seconds(1);
        Assert.Contains(Texts.Of("Trait/only_locked_stay"), Words(PopupPetTrait.instance?.Object));
        Hammer(presses: 4, every: 1.1f);
        Assert.Equal((10_000, 0), (State.training_material, State.trait_locked.Count));

        Press("btnBuild");
        Assert.Contains("Health +31%", PopupGiveUp.instance?.Message);
        Assert.DoesNotContain("Attack", PopupGiveUp.instance?.Message);
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal(10_000, State.training_material);

        PopupPetTrait.instance?.Object.GetAllInChildren<TraitItem>()[1].OnClickItem();
        Press("btnBuild");
        Assert.Equal((false, "HP_S", true), (PopupGiveUp.IsOpen, State.pet_trait[pet.uid][1], State.training_material < 10_000));
    }

    [Fact]
    public void WhoOpensALockReadsWhichOtherPetCanLoseItsTraitNow()
    {
        var (pet, other) = (Own("Kitten", ItemRarity.Legendary), Own("Puppy", ItemRarity.Epic));
        State.SetTrait(0, "ATK_F", pet.uid);
        State.SetTrait(0, "HP_S", other.uid);
        State.SetTrait(1, "HP_F", pet.uid);
        State.trait_locked = [0, 1];
        GoHome();
        PopupPetTrait.getInstance().Show(DBHelper.GetPetModelByUid(pet)!);
        Seconds(1);
        var rows = Some(PopupPetTrait.instance).Object.GetAllInChildren<TraitItem>();
        rows[1].OnClickItem();
        Assert.False(Toast.IsOpen);
        rows[0].OnClickItem();
        Assert.Contains("Health +31%", Toast.instance?.Text);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void WhenWhatIsFreeWasTakenAnAdStillCallsButASkipTokenIsNotCalledFor(int tokens, bool calls)
    {
        State.SetUnlockedFeature(GameFeature.Pet);
        GoHome();
        Assert.Equal((1, true), (PetUtils.GetFreeChestsLeft(), PetUtils.CheckNotiPetWagonFreeOrAd()));
        PetUtils.CountFreeChest();
        ShopUtils.CheckNewDay();
        var biscuits = DBHelper.GetShopByNameCode("PetMaterial1")!;
        ShopUtils.GetDeal(biscuits).buy_count = biscuits.data.max_buy;
        State.skip_ads_token = tokens;
        PopupPet.Open();
        Seconds(1);
        Assert.Equal((calls, calls), (PetUtils.CheckNotiFreeOrAdPetChest1(), PetUtils.CheckNotiPetWagonFreeOrAd()));

        PopupPetMaterialShop.Open();
        Seconds(1);
        var cell = SceneObject.FindAll<ShopItem>().First(item => item.GetNameCode() == "PetMaterial1");
        Assert.Equal(calls, cell.Object.Find("icon_notice")?.ActiveSelf);
    }

    [Fact]
    public void WhereAllTraitsAreLockedTheButtonThatLocksThemOpensThemAgain()
    {
        var pet = Own("Kitten", ItemRarity.Legendary);
        GoHome();
        PopupPetTrait.getInstance().Show(DBHelper.GetPetModelByUid(pet)!);
        Seconds(1);
        Press("btnLock");
        Assert.Equal((0, Texts.Of("Trait/nothing_to_lock")), (State.trait_locked.Count, Toast.instance?.Text));

        State.SetTrait(0, "ATK_F", pet.uid);
        State.SetTrait(1, "HP_S", pet.uid);
        (State.training_material, State.training_special_material) = (10_000, 9);
        PopupPetTrait.getInstance().Show(DBHelper.GetPetModelByUid(pet)!);
        Press("btnLock");
        Assert.Contains("Unlock all", Words(Shown("btnLock")?.Object));

        // The third place is still free.
        Assert.Equal("go", Shown("btnBuild")?.Look);

        State.SetTrait(2, "HP_F", pet.uid);
        PopupPetTrait.getInstance().Show(DBHelper.GetPetModelByUid(pet)!);
        Assert.Equal("off", Shown("btnBuild")?.Look);
        Press("btnLock");
        Assert.Equal((0, true), (State.trait_locked.Count, Words(Shown("btnLock")?.Object).Contains("Lock all")));
    }

    [Fact]
    public void APlaceIsPaidAndCountedAtOnceAndNeverGivesTheNext()
    {
        GoHome();
        PopupPet.Open();
        Seconds(1);
        Assert.Null(Shown("DeployBtn3"));
        Press("m_BuyBtn");
        Press("BtnBuy");
        SeeThrough(() => PopupManager.Top is PopupPet);
        PetUtils.ValidateAdditionalPetSlot();
        Assert.Equal(1, PetUtils.GetAdditionalPetSlot());
        KillAndStart();
        Assert.Equal((1, 1), (PetUtils.GetAdditionalPetSlot(), DBHelper.GetShopBuy("Pet_Slot_2")));

        Data.data.pet_additional_slot = 0;
        PetUtils.ValidateAdditionalPetSlot();
        Assert.Equal(1, PetUtils.GetAdditionalPetSlot());
    }

    [Fact]
    public void UpToTenPetsStrollOnTheLawnWithoutTheHerosAndRestWhileItIsHidden()
    {
        var pets = Enumerable.Range(0, 14).Select(_ => Own("Kitten", ItemRarity.Common)).ToList();
        Own(PetUtils.CreateMergeMaterialNameCode(), ItemRarity.Epic);
        Rules.OfflineLogic.DoEquip(DBHelper.GetPetModelByUid(pets[0])!, PetSlot.main);
        var meadow = PopupPet.Open().Object.GetInChildren<PetMeadow>()!;
        Seconds(20);

        Assert.Equal(10, meadow.Pets.Select(pet => pet.m_PetModel.m_Uid).Except([pets[0].uid]).Count());
        var before = meadow.Pets.ToList();
        Assert.All(before, pet => Assert.True(meadow.Lawn.Contains(pet.Object.LocalPosition)));
        Screen.Resize(960, 1280);
        Seconds(1);
        Assert.All(before, pet => Assert.True(meadow.Lawn.Contains(pet.Object.LocalPosition)));

        Escape();
        Assert.All(before, pet => Assert.False(pet.IsLive));
        PopupPet.Open();
        Assert.Equal(before, meadow.Pets);
    }

    [Fact]
    public void WhatIsMissingForFeedingIsNamedAndAFedPetCannotBeFedTwiceForOnePrice()
    {
        var row = Own("Kitten", ItemRarity.Common);
        (Data.gold, State.pet_material, State.pet_evolve_material) = (0, 0, 99);
        PopupPetDetails.OpenAsync(DBHelper.GetPetModelByUid(row)!, isEquipped: false, PetSlot.none).Forget("A test");
        Seconds(1);
        Press("btnUpgrade");
        Assert.IsNotType<PopupPetDetails>(PopupManager.Top);
        Escape();

        var price = DBHelper.GetPetUpgradeByLevel(1);
        (Data.gold, State.pet_material) = (price.gold, price.material);
        Messages.Post(GameEvent.UPDATE_MONEY);
        var button = Some(Shown("btnUpgrade"));
        button.Press();
        button.Press();
        Assert.Equal((2, 0L, 0), (DBHelper.GetPlayerPetByUID(row.uid)?.level, Data.gold, State.pet_material));
    }

    [Fact]
    public void AnOfferComesByItsDeedAtItsPaceAndNotAfterItWasBought()
    {
        State.offer_popup_time.Clear();
        Assert.Equal(["PetHeroPack"], PetOfferMgr.GetPetOffers().Select(row => row.name_code));
        Assert.True(PetOfferMgr.TriggerOffer());
        Assert.False(PetOfferMgr.TriggerOffer());
        State.shop_buy["PetHeroPack"] = 1;
        DBHelper.SetUserProperty("pet_deploy_time", "1");
        Clock.Fake(Clock.UtcNow.AddDays(4));
        Assert.Equal(["Offer_Pet_1"], PetOfferMgr.GetPetOffers().Select(row => row.name_code));
        Assert.True(PetOfferMgr.TriggerOffer());
        State.shop_buy["Offer_Pet_1"] = 1;
        Clock.Fake(Clock.UtcNow.AddDays(4));
        Assert.False(PetOfferMgr.TriggerOffer());
    }

    [Fact]
    public void TheFirstPetBringsTheGuideThatSendsItIn()
    {
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        State.list_features_unlock.Remove(nameof(GameFeature.EquipPet));
        GoHome();
        PopupPet.Open();
        Seconds(1);
        Press(Chest(PetChestType.Free).Button);
        SeeThrough(() => PopupManager.Top is PopupPetList);
        Assert.True(GameFeaturesUtils.IsUnlockedFeature(GameFeature.EquipPet));
    }

    static PriceButton Chest(PetChestType type) =>
        SceneObject.FindAll<PetChestItem>().Single(chest => chest.IsLive && chest.petChestType == type).Object.GetInChildren<PriceButton>()!;

    static Pressable? Cell(DBPlayerPetItem pet) =>
        SceneObject.FindAll<BasicPetItem>().FirstOrDefault(cell => cell.IsLive && cell.petModel?.m_Uid == pet.uid)?.Get<Button>();

    static DBPlayerPetItem Own(string kind, ItemRarity rarity, int level = 1)
    {
        var row = PetShare.NewPet(kind, (int)rarity, level);
        DBHelper.AddNewItem(row);
        return row;
    }
}
