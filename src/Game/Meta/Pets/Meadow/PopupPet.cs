/*
 * Runs the main page for pets and opens the other pet popups from it. Show draws the chests, then
 * the places, then everything that depends on the list of pets, and last looks for a guide that is
 * due. While the page is enabled, messages repeat parts of this: a reloaded pet redraws places and
 * meadow, a shop or count change only what UpdatePets covers. The meadow keeps its figures until
 * NoteChange marks them as outdated, so a handler for changed pets must call that before
 * UpdatePets.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>The meadow: the player's pets strolling, who comes along, the chests, and the ways to all else about pets.</summary>
public sealed class PopupPet : SingletonPopup<PopupPet>
{
    [Child] PetMeadow m_Meadow = null!;
    [Child] PetChest m_PetChestManager = null!;
    [Child] PetDeployBtn[] m_PetEquip = [];
    [Child] SceneObject m_WagonBtn = null!;
    [Child] SceneObject m_FuseBtn = null!;
    [Child] SceneObject m_PetListBtn = null!;
    [Child] SceneObject btnTrainingPet = null!;
    [Child] Label m_PetCount = null!;
    [Child] Layout m_ListOfferItemHolder = null!;

    public override Action Return => () => Open();

    public override void Show()
    {
        base.Show();
        m_PetChestManager.UpdateUI();
        LoadPlaces();
        UpdatePets();
        // The guide to equipping goes first; the one to training is tried only if the first has
        // nothing to say and nothing to wait for.
        if (!CheckPetTutorial()) CheckTrainingTutorial();
    }

    /// <summary>
    /// Redraws the places and notices but leaves the strolling pets alone, which is enough when
    /// only the choice of pets has changed.
    /// </summary>
    public void LoadCurrentSelectedPet()
    {
        LoadPlaces();
        CheckNotiPet();
    }

    public void CheckNotiPet()
    {
        bool hasBetter = false;
        foreach (var place in m_PetEquip)
        {
            bool calls = PetUtils.CheckSlotUnlocked(place.m_PetSlot) && PetUtils.CanEquipSome(place.m_PetSlot);
            MyUtils.ShowNoticeOnObject(place.Object, calls);
            // One place that calls is enough to mark the list button too, as the list is where a
            // better pet is found.
            hasBetter |= calls;
        }
        MyUtils.ShowNoticeOnObject(m_FuseBtn, PetUtils.CheckCanFuse());
        MyUtils.ShowNoticeOnObject(m_PetListBtn, hasBetter || PetUtils.CanUpgradePet());
        MyUtils.ShowNoticeOnObject(m_WagonBtn, PetUtils.CheckNotiPetPass() || PetUtils.CheckNotiPetWagonFreeOrAd());
    }

    /// <summary>For a moment at which the player is back on the meadow: a guide may be due by now.</summary>
    public void CheckGuide()
    {
        // No guide starts while the player is still being asked for a pet's place.
        if (!PopupPetEquip.IS_EQUIPPING_PET) CheckPetTutorial();
    }

    /// <summary>The graveyard has given pets.</summary>
    public void OnUpdatePetGraveyardReward() => m_Meadow.NoteChange();

    public void ClickEquip() => ClickPlace(PetSlot.main);

    public void ClickEquipPet_2() => ClickPlace(PetSlot.main_2);

    public void ClickEquipPet_3() => ClickPlace(PetSlot.main_3);

    public void OnClickMyPets() => PopupPetList.getInstance().ShowPopup(PopupPetListAction.List, PetSlot.none);

    public void ClickMerge() => PopupFusePet.Open();

    public void ClickWagon() => PopupPetMaterialShop.Open();

    public void ClickInfo() => PetStatGuide.Open();

    public void OnClickTrainingPet() => PopupPetTrait.Open();

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_RELOAD_PET, OnReloadPet);
        Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, OnPetsChange);
        Messages.Observe(this, GameEvent.EVENT_UPDATE_PET_COUNT, OnPetsChange);
        Messages.Observe(this, GameEvent.EVENT_CHECK_EQUIP_PET_TUT, () => CheckPetTutorial());
    }

    protected override void OnDisable() => Messages.Remove(this);

    static bool IsGuiding => PopupTutorialMask.m_IsTutShowing || PopupUnlockNewFeature.IS_WAITING_UNLOCK;

    /// <summary>Announces how to take a pet along. True while something speaks, so that nothing else does.</summary>
    static bool CheckPetTutorial()
    {
        if (IsGuiding) return true;
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.EquipPet)) return false;
        if (DBHelper.GetPlayerEquipment().pet_main != "")
        {
            // Who has found out by himself needs no guide.
            GameFeaturesUtils.SetUnlockFeature(GameFeature.EquipPet);
            return false;
        }
        // Without a listed pet nothing is announced, but the answer is still true, so the training
        // guide waits as well.
        if (DBHelper.GetListPlayerPet().Exists(PetUtils.IsListed)) PopupUnlockNewFeature.getInstance().Show(GameFeature.EquipPet);
        return true;
    }

    static bool CheckTrainingTutorial()
    {
        // Training is announced only once the graveyard is unlocked; before that this check never
        // holds anything else back.
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.Graveyard)) return false;
        if (IsGuiding) return true;
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.TrainingPet)) return false;
        if (DBHelper.GetListPlayerPet().Exists(PetUtils.IsListed)) PopupUnlockNewFeature.getInstance().Show(GameFeature.TrainingPet);
        return true;
    }

    void LoadPlaces()
    {
        // This comes before the drawing because the number of additional places decides which
        // place is shown as the next one for sale.
        PetUtils.ValidateAdditionalPetSlot();
        foreach (var place in m_PetEquip) place.LoadCurrentSelectedPet();
    }

    void OnReloadPet()
    {
        LoadPlaces();
        OnPetsChange();
    }

    void OnPetsChange()
    {
        // Without this mark, UpdatePets would only move the same figures to other spots instead of
        // gathering pets anew.
        m_Meadow.NoteChange();
        UpdatePets();
    }

    void UpdatePets()
    {
        var pets = DBHelper.GetListPlayerPet();
        // The wooden ones are those that IsListed turns down, and they stay in the total: 12 pets
        // with 3 wooden give the text 12 and 3.
        int wooden = pets.Count(pet => !PetUtils.IsListed(pet));
        m_PetCount.Text = wooden > 0 ? Texts.Of("Pet/pet_count_wooden", pets.Count, wooden) : $"{Texts.Of("Pet/pet_count")}: {pets.Count}";
        // The button needs the same two things as the announcement in CheckTrainingTutorial, an
        // unlocked graveyard and a listed pet, so change both together.
        btnTrainingPet.SetActive(GameFeaturesUtils.IsUnlockedFeature(GameFeature.Graveyard) && pets.Exists(PetUtils.IsListed));
        m_Meadow.UpdatePets();
        m_ListOfferItemHolder.SetItems(PetOfferMgr.GetPetOffers(), (OfferItem button, DBShopItem offer) => button.SetShopOffer(offer));
        CheckNotiPet();
    }

    void ClickPlace(PetSlot slot)
    {
        var place = Array.Find(m_PetEquip, place => place.m_PetSlot == slot);
        // The lock is tested first because a locked place has a null Pet just as a free one has;
        // otherwise a click on it would open the list instead of the purchase.
        if (!PetUtils.CheckSlotUnlocked(slot)) place?.ClickBuyMoreSlot();
        else if (place?.Pet is { } pet) PetHelper.ClickPet(pet, isEquipped: true, slot);
        else PopupPetList.getInstance().ShowPopup(PopupPetListAction.Equip, slot);
    }
}
