using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The gear's tab: the dancing hero between his slots, his power, the ways to heroes and stones, and the bag.</summary>
public sealed class UIEquipment : Component
{
    [Child] HeroPreview m_Preview = null!;
    [Child] PanelHeroDetails panelHeroDetail = null!;
    [Child] PlayerEquipmentUI playerEquipmentUI = null!;
    [Child] PanelListEquipments panelListEquipments = null!;
    [Child] Label m_TxtPower = null!;
    [Child] CountBadge m_HeroesBadge = null!;
    [Child] SceneObject m_BtnAlchemy = null!;
    [Child] CountBadge m_AlchemyBadge = null!;
    [Child] SceneObject m_BtnPet = null!;
    [Child] CountBadge m_PetBadge = null!;
    [Child] PetPreview m_Pet = null!;

    /// <summary>Makes a figure and a cell, and drops them: the first of each is slow, and the hub's loading hides that wait.</summary>
    public static void BuildAhead()
    {
        if (DBHelper.GetCurrentHero() is not { } hero) return;

        var workshop = new SceneObject(nameof(BuildAhead));
        HeroPreview.Pose(GameUtils.LoadPrefabHero(hero)?.Instantiate<HeroController>(workshop), hero.CalcStats());
        if (Template.Load(nameof(BasicSlotItem))?.Instantiate<BasicSlotItem>(workshop) is { } cell)
        {
            cell.only_for_show = true;
            cell.SetEquipmentModel(HeroUtils.GetListEquipedEquipments().FirstOrDefault());
        }
        workshop.Destroy();
    }

    public void OnSelectTabHero() => GameFeaturesUtils.GoToFeature(GameFeature.UpgradeHero);

    public void ClickMerge() => GameFeaturesUtils.GoToFeature(GameFeature.FuseEquipment);

    public void ClickAlchemy() => GameFeaturesUtils.GoToFeature(GameFeature.Alchemy);

    public void ClickPet() => GameFeaturesUtils.GoToFeature(GameFeature.Pet);

    /// <summary>The first pet that comes along stands beside the hero.</summary>
    public void LoadPetController()
    {
        var slots = DBHelper.GetPlayerEquipment();
        var along = PetUtils.Places.Select(place => DBHelper.GetPetModelByUid(slots.GetPet(place)));
        m_Pet.SetPet(along.FirstOrDefault(pet => pet is not null));
    }

    /// <summary>Shows all anew after a change of gear, stones or hero.</summary>
    public void DoReloadEquipment()
    {
        OnSelectHero(LoadHero(tellPower: true));
        panelListEquipments.UpdateUI();
        ShowBadges();
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_RELOAD_EQUIPMENT, DoReloadEquipment);
        Messages.Observe(this, GameEvent.EVENT_RELOAD_HERO, DoReloadEquipment);
        Messages.Observe(this, GameEvent.EVENT_RELOAD_PET, LoadPetController);
        Messages.Observe(this, GameEvent.EVENT_RELOAD_STAT, OnReloadStats);
        Messages.Observe(this, GameEvent.EVENT_RELOAD_EQUIPMENT_ID, ShowBadges);
        Messages.Observe(this, GameEvent.EVENT_HERO_MAIN_STAT_CHANGED, ShowPower);
        Messages.Observe(this, GameEvent.UPDATE_MONEY, ShowBadges);
        PopupManager.Hidden += OnHidePopup;

        DBHelper.ReloadHeroCache();
        OnSelectHero(LoadHero(tellPower: false));
        AdMediationMgr.CheckReloadRewardVideo();
        ShowBadges();
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        PopupManager.Hidden -= OnHidePopup;
    }

    static HeroModel? LoadHero(bool tellPower) => GameDataManager.getInstance().LoadHeroData(calcPower: true, tellPower);

    void OnSelectHero(HeroModel? hero)
    {
        if (hero is null) return;

        m_Preview.SetHero(hero);
        panelHeroDetail.SetHero(hero);
        playerEquipmentUI.LoadData(hero);
        LoadPetController();
        ShowPower();

        // Looking at him is what brings up the offer of a free level.
        OfflineLogic.CheckLevelUpStatus(hero);
    }

    void OnReloadStats()
    {
        if (LoadHero(tellPower: true) is { } hero) panelHeroDetail.SetHero(hero);
    }

    // Whatever the last dialog gave or took, the tab under it is true when it shows again.
    void OnHidePopup(Popup popup)
    {
        if (popup.Canvas.Order < (int)PopupOrder.Noti && SceneHome.m_PopupShowCount == 0) DoReloadEquipment();
    }

    void ShowPower() => m_TxtPower.Text = DBHelper.CurrentGameData.total_power.ToStringScientific();

    void ShowBadges()
    {
        m_BtnAlchemy.SetActive(GameFeaturesUtils.IsUnlockedFeature(GameFeature.Alchemy));
        m_BtnPet.SetActive(GameFeaturesUtils.IsUnlockedFeature(GameFeature.Pet));
        DoorButton.Tell(m_HeroesBadge, HomeDoors.Of(GameFeature.UpgradeHero));
        DoorButton.Tell(m_AlchemyBadge, HomeDoors.Of(GameFeature.Alchemy));
        DoorButton.Tell(m_PetBadge, HomeDoors.Of(GameFeature.Pet));
    }
}
