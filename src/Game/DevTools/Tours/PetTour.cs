/*
 * Leads the bot through what can be done with pets, pressing real buttons and comparing the save
 * before and after. The steps share one save and depend on their order: SendIn puts a pet beside
 * the hero, and Feed and Train then find it through pet_main. BackToMeadow joins the steps, as
 * rewards and announcements may cover the meadow after any of them. PressPet chooses only among
 * pets that are not in use, which keeps the hero's own pet from being picked for retirement.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>A day on the meadow: hatched, sent in, fed, given another place, merged, trained and retired. A guide that is due comes first.</summary>
public sealed class PetTour : TourArea
{
    /// <summary>
    /// The guide is followed only when the reach argument equals this number. Without the argument
    /// it counts as 0, and the tour goes straight to the meadow.
    /// </summary>
    const int WorldOfTheGuide = 4;
    /// <summary>
    /// How long the meadow is left alone before it is looked at again, in real seconds.
    /// </summary>
    const float SecondsToRest = 1;

    public override string Name => "pets";

    public override async Task Go(Tour tour)
    {
        if (tour.Arguments.Number("reach", 0) == WorldOfTheGuide) await FollowGuide(tour);
        await tour.Press("BtnLoadout");
        await tour.Reach(nameof(UIEquipment), Tour.Shows<UIEquipment>);
        await tour.Press("m_BtnPet");
        await BackToMeadow(tour);
        await Hatch(tour);
        await SendIn(tour);
        await Feed(tour);
        await BuyPlace(tour);
        await ChoosePlace(tour);
        await Train(tour);
        await tour.Open<PopupFusePet>("m_FuseBtn");
        await MergeLeg.MergeBothWays<PetModel, PopupFusionPetResult>(tour, PopupFusePet.getInstance().Selection, DBHelper.GetListPlayerPet);
        await BackToMeadow(tour);
        await Retire(tour);
        await Visit(tour);
        await tour.SettleAtHome();
        tour.NoteUnreached(typeof(PopupPet));
    }

    /// <summary>The pets are announced as if the world had just been reached, and the bot is led to them and to the first place.</summary>
    static async Task FollowGuide(Tour tour)
    {
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        GameFeature[] told = [GameFeature.Pet, GameFeature.EquipPet];
        // A feature counts as announced while its name is in this list, so taking both names out
        // lets the home announce them anew.
        foreach (var feature in told) DBHelper.State.list_features_unlock.Remove($"{feature}");
        // The guide leads to the first place, so a pet that already sits there is taken off.
        // Without one there is nothing to do.
        if (DBHelper.GetPetModelByUid(DBHelper.GetPlayerEquipment().pet_main) is { } pet) OfflineLogic.DoUnEquip(pet);

        // Has the home look for due announcements now, after the names and the pet are gone;
        // called earlier, it would find nothing new.
        SceneHome.instance?.CheckGameFeaturesStatus();
        await tour.LetBotPlay("the guide to the meadow", () => PopupPet.IsOpen);
        await tour.See<PopupUnlockNewFeature>();
        await tour.LetBotPlay("the guide to the first place", () => PopupPetList.IsOpen);
        tour.Expect(Array.TrueForAll(told, GameFeaturesUtils.IsUnlockedFeature), "both announcements");
        await tour.SettleAtHome();
    }

    /// <summary>Through whatever has come up over it: a reward, an announcement with its guide, an offer.</summary>
    static async Task BackToMeadow(Tour tour)
    {
        // Something may come up during the rest, so the meadow must be on top before it and still
        // after it. If a reward covers it in that second, the bot clears the way and the rest
        // begins again.
        do
        {
            await tour.LetBotPlay("the meadow", IsOnTop);
            await Later.RealSeconds(SecondsToRest);
        }
        while (!IsOnTop());
        await tour.Reach(nameof(PopupPet), IsOnTop);

        // Looks at the topmost dialog, because a popup can be open and still lie under another
        // one.
        static bool IsOnTop() => Canvas.TopDialog?.Get<PopupPet>() is not null;
    }

    static async Task Hatch(Tour tour)
    {
        int pets = DBHelper.GetListPlayerPet().Count;
        tour.Expect(PetUtils.GetFreeChestsLeft() > 0, "a free chest");
        // Several chests may carry a button of this name; the chest around it tells which one is
        // free.
        await tour.Press("m_BtnBuy", button => button.Object.GetInParent<PetChestItem>() is { petChestType: PetChestType.Free });
        await tour.See<PopupChestOpen2>();
        await BackToMeadow(tour);
        // Holds only if exactly one free chest was waiting: with two, one would be left and the
        // check would fail.
        tour.Expect(DBHelper.GetListPlayerPet().Count == pets + 1 && PetUtils.GetFreeChestsLeft() == 0, "one pet more, and no free chest");
    }

    static async Task SendIn(Tour tour)
    {
        // The same button does two things. With a pet in place it leads to where that pet is taken
        // off, which then brings up the list; with the place empty it opens the list at once.
        if (DBHelper.GetPlayerEquipment().pet_main != "")
        {
            await tour.Press("DeployBtn");
            await tour.Open<PopupPetList>("btnUnEquip");
        }
        else await tour.Open<PopupPetList>("DeployBtn");

        await PressPet(tour);
        await BackToMeadow(tour);
        tour.Expect(DBHelper.GetPlayerEquipment().pet_main != "", "a pet beside the hero");
    }

    static async Task Feed(Tour tour)
    {
        // Looks the pet up afresh at each call, so the level after the press is the saved one. No
        // pet counts as level 0.
        int Level() => DBHelper.GetPlayerPetByUID(DBHelper.GetPlayerEquipment().pet_main)?.level ?? 0;
        int before = Level();
        await tour.Open<PopupPetDetails>("DeployBtn");
        await tour.Press("btnUpgrade");
        tour.Expect(Level() == before + 1, "a level more");
        // This button isn't there in every state, so it is looked for first and pressed only when
        // active.
        if (SceneObject.FindActive("btnMaxlevel") is not null) await tour.Press("btnMaxlevel");
        // If something now lies over the details, this Back closes it and the next closes the
        // details. With the details on top, the next one is enough.
        if (Canvas.TopDialog?.Get<PopupPetDetails>() is null) await tour.Back();
        await tour.Back();
    }

    static async Task BuyPlace(Tour tour)
    {
        int places = PetUtils.GetAdditionalPetSlot();
        await BackToMeadow(tour);
        await tour.Press("m_BuyBtn");
        await tour.See<PopupDemoStore>();
        await tour.Press("BtnBuy");
        await BackToMeadow(tour);
        tour.Expect(PetUtils.GetAdditionalPetSlot() == places + 1, "one place more");
    }

    /// <summary>Who begins with the pet is asked for its place.</summary>
    static async Task ChoosePlace(Tour tour)
    {
        await tour.Open<PopupPetList>("m_PetListBtn");
        await PressPet(tour);
        await tour.See<PopupPetDetails>();
        await tour.Open<PopupPetEquip>("btnEquip");
        // Backs out without choosing, so the step shows that the question is asked and leaves the
        // places as they were.
        await tour.Back();
        await BackToMeadow(tour);
    }

    static async Task Train(Tour tour)
    {
        // Traits are saved under the pet's uid, so a pet must be beside the hero by now, which
        // SendIn has seen to.
        string uid = DBHelper.GetPlayerEquipment().pet_main;
        await tour.Open<PopupPetDetails>("DeployBtn");
        await tour.Open<PopupPetTrait>("btnTraining");
        await tour.Press("btnBuild");
        tour.Expect(DBHelper.State.pet_trait.ContainsKey(uid), "a trait");
        await tour.Press("listTraitItem");
        // Read between two presses on the same trait. Exactly one lock is expected, so none may
        // have been left from before.
        tour.Expect(DBHelper.State.trait_locked.Count == 1, "a locked trait");
        await tour.Press("listTraitItem");
        await tour.Open<PopupPetTraitDetails>("btnChances");
        await tour.Back();
        await tour.Open<PopupPetChange>("btnChange");
        // Three times Back, in the reverse of the way in: out of the change, the training and the
        // details.
        await tour.Back();
        await tour.Back();
        await tour.Back();
    }

    static async Task Retire(Tour tour)
    {
        int pets = DBHelper.GetListPlayerPet().Count;
        await tour.Open<PopupPetList>("m_PetListBtn");
        // The hero's pet is passed over, so at least one other must be left after the merging.
        await PressPet(tour);
        await tour.See<PopupPetDetails>();
        await tour.Open<PopupPetScrap>("btnScrap");
        await tour.Press("m_ScrapTab");
        await tour.GiveUp("m_BtnScrap");
        await BackToMeadow(tour);
        tour.Expect(DBHelper.GetListPlayerPet().Count == pets - 1, "one pet less");
    }

    static async Task Visit(Tour tour)
    {
        await tour.Open<PetStatGuide>("btnInfo");
        await tour.Back();
        await tour.Open<PopupPetMaterialShop>("m_WagonBtn");
        int food = DBHelper.State.pet_material;
        // Chosen by its deal, which must be open and free, so that the biscuits cost nothing and
        // the button's name needn't be unique.
        await tour.Press("m_BtnBuy", button => button.Get<PriceButton>()?.Deal is { IsOpen: true, Price.Kind: PriceKind.Free });
        await BackToMeadow(tour);
        tour.Expect(DBHelper.State.pet_material > food, "free biscuits");

        var offer = SceneObject.FindAll<OfferItem>().FirstOrDefault(item => item.IsLive);
        tour.Expect(offer is not null, "an offer");
        // Ends the visit here, since the offer's own name is needed for the press below.
        if (offer is null) return;

        await tour.Open<PopupOffer>(offer.Object.Name);
        await BackToMeadow(tour);
    }

    /// <summary>The first one in the list that stays at home.</summary>
    static Task PressPet(Tour tour) => tour.Press(nameof(BasicPetItem), cell =>
        cell.Get<BasicPetItem>()?.petModel is { } pet && !PetUtils.IsEquipped(pet.m_Uid, DBHelper.GetPlayerEquipment()));
}
