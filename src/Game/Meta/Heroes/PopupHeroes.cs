using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

/// <summary>
/// All heroes, owned or not. Touching an owned one makes him the one who fights; looking at another changes nothing, and one who has just
/// joined waits to be touched.
/// </summary>
public sealed partial class PopupHeroes : SingletonPopup<PopupHeroes>
{
    const int HeroTab = 0, EvolveTab = 1;
    const float SecondsBetweenCards = 0.1f;

    static readonly string[] s_Changes = [GameEvent.UPDATE_MONEY, GameEvent.EVENT_SHOP_CLOSE, GameEvent.EVENT_BUY_MORE_GOLD];

    [Child] HeroPreview m_Preview = null!;
    [Child] Label m_TxtName = null!;
    [Child] Label m_TxtLevel = null!;
    [Child] Label m_TxtAttack = null!;
    [Child] Label m_TxtHealth = null!;
    [Child] Purse m_Purse = null!;
    [Child] Rating m_Stars = null!;
    [Child] SceneObject m_FightsNow = null!;
    [Child] SceneObject m_BtnChoose = null!;
    [Child] ScrollView m_CardList = null!;
    [Child] Layout m_CardRow = null!;
    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] HeroSkillCard m_Skill = null!;
    [Child] ScrollView m_LevelBonusList = null!;
    [Child] Layout m_LevelBonuses = null!;
    [Child] Layout m_EvolveBonuses = null!;

    readonly List<ItemHero> m_Cards = [];
    List<HeroUnlockLevelBonus> m_LevelBonusRows = [];

    /// <summary>A copy of the hero on the podium.</summary>
    public HeroModel Selected { get; private set; } = new();

    public override Action Return
    {
        get
        {
            var (hero, tab) = (Selected.m_NameCode, m_Tabs.selectedTab);
            return () =>
            {
                var page = Open();
                page.m_Tabs.OnClickTab(tab);
                page.Present(hero);
            };
        }
    }

    public override void Show()
    {
        base.Show();
        LoadListHeroes();
        m_Tabs.SetTab(HeroTab);
        OnSelectHero(DBHelper.GetCurrentHero() ?? m_Cards.FirstOrDefault()?.m_HeroData);
    }

    public void ClickTabHero() => m_Tabs.OnClickTab(HeroTab);

    public void ClickTabEvolve() => m_Tabs.OnClickTab(EvolveTab);

    public void OnTabSelected(int tab) => UpdateUIHeroUpgradeStatus();

    public void OnSelectHero(HeroModel? hero)
    {
        if (hero is null) return;

        if (hero.m_IsUnlock) GameDataManager.getInstance().ChooseHero(hero.m_PlayerHeroUId);
        Present(hero);
    }

    public void ClickChoose() => OnSelectHero(Selected);

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, UpdateUI);
    }

    protected override void OnDisable() => Messages.Remove(this);

    bool IsSelected(ItemHero card) => card.m_HeroData?.m_NameCode == Selected.m_NameCode;

    void Present(string nameCode)
    {
        if (DBHelper.GetAllPlayersHeroModels().Find(hero => hero.m_NameCode == nameCode) is { } hero) Present(hero);
    }

    void Present(HeroModel hero)
    {
        Selected = hero.Clone();
        var stats = Selected.CalcStats();
        m_Preview.SetHero(stats);
        m_Skill.SetHero(Selected);
        UpdateHeroUIDetail(stats);
        UpdateUI();
        ShowNextLevelBonus();
        if (m_Cards.Find(IsSelected) is { } card) m_CardList.Reveal(PlaceOf(card));
    }

    void LoadListHeroes()
    {
        m_Cards.Clear();
        m_CardRow.SetItems(DBHelper.GetAllPlayersHeroModels(), (Rect place, HeroModel hero) =>
        {
            var card = place.Object.GetAllInChildren<ItemHero>()[0];
            card.m_OnClickHeroAva = ClickHero;
            card.SetHeroData(hero);
            var entrance = place.Object.GetOrAdd<AnimShowUI>();
            entrance.m_DelayAnim = m_Cards.Count * SecondsBetweenCards;
            entrance.StartAnim();
            m_Cards.Add(card);
        });
    }

    void ClickHero(HeroModel hero)
    {
        bool isNews = hero.m_NameCode != Selected.m_NameCode || hero.m_IsUnlock && !HeroUtils.Fights(hero);
        if (isNews && !Sale.IsUnderWay(this)) OnSelectHero(hero);
    }

    /// <summary>Reads the selected hero anew, after he has grown or joined.</summary>
    void ReloadUI()
    {
        GameDataManager.getInstance().LoadHeroData(calcPower: true, doNotiPower: true);
        Present(Selected.m_NameCode);
    }

    void UpdateUI()
    {
        m_Purse.UpdateUI();
        ShowBonuses();
        ReloadListHeroes();
        UpdateUIHeroUpgradeStatus();
    }

    // Each card keeps its hero while the page is open, so that one who has just been unlocked does not jump.
    void ReloadListHeroes()
    {
        var heroes = DBHelper.GetAllPlayersHeroModels();
        foreach (var card in m_Cards)
        {
            card.SetHeroData(heroes.Find(hero => hero.m_NameCode == card.m_HeroData?.m_NameCode));
            card.CheckNotice();
            card.SetSelected(IsSelected(card));
            card.SetImgPatrol(HeroUtils.Fights(card.m_HeroData));
        }
        Layouts.Rebuild();
        ShowCalls();
    }

    void UpdateHeroUIDetail(HeroModel stats)
    {
        var own = stats.GetStatHeroOnly();
        m_TxtName.Text = stats.GetName();
        m_TxtLevel.SetTerm("Common/level_of", stats.m_Level, DBHelper.CurrentGameData.level);
        m_TxtAttack.Text = NumberHelper.Stat(own[nameof(ItemStatType.atk)], NumberHelper.WholeHeroFrom);
        m_TxtHealth.Text = NumberHelper.Stat(own[nameof(ItemStatType.hp)], NumberHelper.WholeHeroFrom);
        m_Stars.Value = stats.m_IsUnlock ? stats.m_Evolve : 0;
        m_FightsNow.SetActive(HeroUtils.Fights(stats));
        m_BtnChoose.SetActive(stats.m_IsUnlock && !HeroUtils.Fights(stats));
    }

    void ShowBonuses()
    {
        var data = Selected.m_Data ?? new DBHeroData();
        m_LevelBonusRows = m_LevelBonuses.SetItems(
            data.level_stat_bonus,
            (HeroUnlockLevelBonus row, HeroLevelBonusStat bonus) => row.UpdateUI(bonus, Selected.m_Level >= bonus.level));
        m_EvolveBonuses.SetItems(
            data.evolve_stat_bonus.Take(DBHelper.HighestEvolve).Index(),
            (HeroEvolveBonus row, (int Index, HeroEvolveBonusStat Bonus) step) =>
                row.UpdateUI(step.Bonus, step.Index + 1, step.Index < m_Stars.Value));
    }

    void ShowNextLevelBonus()
    {
        var next = m_LevelBonusRows.Find(row => !row.IsUnlocked) ?? m_LevelBonusRows.LastOrDefault();
        if (next?.Get<Rect>() is { } place) m_LevelBonusList.JumpTo(place);
    }
}
