using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>Heroes, gear and bag as a scene of their own, which letters and notices lead to.</summary>
[Requires(typeof(SaveWatch))]
public sealed class SceneEquipment : MyScene
{
    const int TestShards = 10;

    static readonly string[] s_Changes =
    [
        GameEvent.EVENT_SHOP_CLOSE, GameEvent.EVENT_CHEST_CLOSE, GameEvent.EVENT_BUY_MORE_GOLD, GameEvent.EVENT_RELOAD_HERO,
        GameEvent.EVENT_RELOAD_EQUIPMENT, GameEvent.EVENT_RELOAD_STAT, GameEvent.EVENT_POPUP_DETAIL_CLOSE,
    ];

    [Child] HeroPreview m_Preview = null!;
    [Child] PanelHeroDetails panelHeroDetail = null!;
    [Child] PlayerEquipmentUI playerEquipmentUI = null!;
    [Child] PanelListEquipments panelListEquipments = null!;
    [Child] PanelHeroUpgrade panelHeroUpgrade = null!;
    [Child] RecyclingList m_Cards = null!;
    [Child] Label m_TxtPower = null!;
    [Child] SceneObject btnLevelUpInfo = null!;
    [Child] SceneObject m_TesterButtons = null!;

    HeroModel? m_Selected;

    public static bool IsOpen => Scenes.Current == SceneConfig.SCENE_EQUIPMENT;

    public static void Open() => SceneConfig.LoadScene(SceneConfig.SCENE_EQUIPMENT, showLoading: true);

    /// <summary>From the hero's panel back to his gear, and from there home.</summary>
    public void OnClickBack()
    {
        if (!panelHeroUpgrade.Object.ActiveSelf)
        {
            SceneHome.Open("equipment");
            return;
        }
        ShowPanel(isUpgrade: false);
        if (m_Selected is not { m_IsUnlock: true }) LoadListHeroes(DBHelper.GetCurrentHero()?.m_NameCode);
    }

    public void ClickUpgrade()
    {
        if (m_Selected is null || panelHeroUpgrade.Object.ActiveSelf) return;

        ShowPanel(isUpgrade: true);
        panelHeroUpgrade.Open(m_Selected);
    }

    public void ClickFuse() => GameFeaturesUtils.GoToFeature(GameFeature.FuseEquipment);

    /// <summary>No hero has a second outfit.</summary>
    public void ClickSkins() { }

    public void EnableSkin() => DBHelper.SetUserProperty("show_skin_button", "1");

    public void TakeShard()
    {
        if (m_Selected is null) return;

        DBHelper.SetHeroShard(m_Selected.m_NameCode, TestShards);
        Reload();
    }

    protected override void OnStart()
    {
        base.OnStart();
        var header = UIHeader.getInstance();
        header.Show();
        header.ShowTitle("equipment", OnClickBack);
        Get<Canvas>()?.OnBack = OnClickBack;
        PopupPowerDelicate.getInstance();
        PopupPowerUp.InitTrashMan();
        AdMediationMgr.CheckReloadRewardVideo();

        DBHelper.ReloadHeroCache();
        GameUtils.CalcPowerHero(isNoti: false);
        ShowPanel(isUpgrade: false);
        LoadListHeroes(DBHelper.GetHeroFromPlayerHeroId(GamePlayerPrefs.GetCurHeroID())?.m_NameCode);
        int place = DBHelper.GetAllPlayersHeroModels().FindIndex(hero => hero.m_NameCode == m_Selected?.m_NameCode);
        if (place >= 0) m_Cards.ScrollTo(place, offset: 0.5f, pivot: 0.5f);
    }

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, Reload);
    }

    protected override void OnDisable() => Messages.Remove(this);

    // One who has just joined waits to be touched.
    void Reload() => LoadListHeroes(m_Selected?.m_NameCode, chooses: false);

    /// <summary>Selects the hero of that name, or else the strongest.</summary>
    /// <param name="chooses">He is also the one who fights from now on, if the player owns him.</param>
    void LoadListHeroes(string? nameCode, bool chooses = true)
    {
        var heroes = DBHelper.GetAllPlayersHeroModels();
        var selected = heroes.Find(hero => hero.m_NameCode == nameCode) ?? HeroUtils.FindCurrentBestHero().Hero ?? heroes.FirstOrDefault();
        if (selected is not null) OnSelectHero(selected.Clone(), chooses);
        m_Cards.SetItems<ItemHero, HeroModel>(heroes, ShowCard);
        panelListEquipments.UpdateUI();
    }

    void ShowCard(ItemHero card, HeroModel hero)
    {
        bool isSelected = hero.m_NameCode == m_Selected?.m_NameCode;
        bool fights = HeroUtils.Fights(hero);
        card.SetHeroData(hero);
        card.CheckNotice();
        card.SetSelected(isSelected);
        card.SetImgPatrol(fights);
        card.m_OnClickHeroAva = isSelected && (fights || !hero.m_IsUnlock) ? null : clicked => LoadListHeroes(clicked.m_NameCode);
    }

    void OnSelectHero(HeroModel hero, bool chooses)
    {
        m_Selected = hero;
        hero.LoadEquipments();

        // Looking at a hero whom he does not own leaves the player's choice as it is.
        if (!hero.m_IsUnlock) ClickUpgrade();
        else if (chooses) GameDataManager.getInstance().ChooseHero(hero.m_PlayerHeroUId);
        else GameDataManager.getInstance().LoadHeroData(calcPower: true, doNotiPower: true);

        m_Preview.SetHero(hero);
        m_TxtPower.Text = DBHelper.CurrentGameData.total_power.ToStringScientific();
        panelHeroDetail.SetHero(hero);
        panelHeroUpgrade.UpdateHero(hero);
        playerEquipmentUI.LoadData(hero);
        MyUtils.ShowNoticeOnObject(btnLevelUpInfo, OfflineLogic.CheckLevelUpStatus(hero).can_upgrade);
    }

    void ShowPanel(bool isUpgrade)
    {
        panelHeroUpgrade.Object.SetActive(isUpgrade);
        panelListEquipments.Object.SetActive(!isUpgrade);
        playerEquipmentUI.Object.SetActive(!isUpgrade);
        btnLevelUpInfo.SetActive(!isUpgrade);
        m_TesterButtons.SetActive(!isUpgrade && GameUtils.IsTester());
    }
}
