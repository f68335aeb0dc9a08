using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Rewards;

/// <summary>A hero's card: his portrait on the colour of his grade, with level and stars or the shards that unlock him.</summary>
public sealed class ItemHero : AbstractItemUI
{
    /// <summary>Shared with the owner, who calls <see cref="UpdateUI"/> after changing it.</summary>
    public HeroModel? m_HeroData;

    public Action<HeroModel>? m_OnClickHeroAva;

    /// <summary>Also told of a tap on an empty place.</summary>
    public Action<ItemHero>? m_OnClickHeroItem;

    /// <summary>He has the red badge.</summary>
    public bool IsCalling { get; private set; }

    [Child] SceneObject m_HeroAvaHolder = null!;
    [Child] Image avatarHeroImg = null!;
    [Child] Label txtName = null!;
    [Child] SceneObject m_ImgLock = null!;
    [Child] SceneObject m_ImgSelected = null!;
    [Child] SceneObject levelHolder = null!;
    [Child] Label txtLevel = null!;
    [Child] Rating m_UIStar = null!;
    [Child] FillBar shardFillBar = null!;
    [Child] Image heroShardUnlockImg = null!;
    [Child] SceneObject iconLevelUp = null!;
    [Child] SceneObject m_PatrolBG = null!;
    [Child] SceneObject m_AddHeroBG = null!;
    [Child] SceneObject m_PatrolSlot = null!;
    [Child] Label m_PatrolSlotPrice = null!;
    [Child] Label m_PatrolBonusRate = null!;
    [Child] Label txtLock = null!;

    public void SetHeroData(HeroModel? hero)
    {
        m_HeroData = hero;
        UpdateUI();
    }

    public void UpdateUI()
    {
        Clear();
        if (m_HeroData is not { } hero) return;

        ShowPortrait(hero, isLocked: !hero.m_IsUnlock);
        levelHolder.SetActive(hero.m_IsUnlock);
        m_UIStar.Object.SetActive(hero.m_IsUnlock);
        shardFillBar.Object.SetActive(!hero.m_IsUnlock);
        txtLevel.SetNumber(hero.m_Level);
        m_UIStar.Value = Stars(hero);
        shardFillBar.SetValue(DBHelper.GetHeroShard(hero.m_NameCode), DBHelper.GetHeroShardUnlock(hero.m_Rarity));
        heroShardUnlockImg.Picture = GameUtils.LoadHeroShardIcon(hero.m_NameCode);
    }

    /// <summary>Portrait and name alone, as an offer shows him.</summary>
    public void SetBasicHero(DBHeroConfig? config)
    {
        if (config is null || DBHelper.GetHeroByNameCode(config.hero_name_code) is not { } hero) return;

        Clear();
        ShowPortrait(hero, isLocked: false);
    }

    /// <summary>The arrow for a hero who can rise a level, the red badge for one who can evolve or be unlocked.</summary>
    public void CheckNotice()
    {
        if (m_HeroData is not { } hero) return;

        var levelUp = OfflineLogic.CheckLevelUpStatus(hero);
        bool canUnlock = levelUp.can_upgrade && !hero.m_IsUnlock;
        iconLevelUp.SetActive(levelUp.can_upgrade && hero.m_IsUnlock);
        IsCalling = canUnlock || OfflineLogic.CheckEvolveStatus(hero).can_evolve;
        MyUtils.ShowNoticeOnObject(Object, IsCalling);
    }

    /// <summary>The keys begin a row with him, so that a press too many sends no other hero into the fight.</summary>
    public void SetSelected(bool isSelected)
    {
        m_ImgSelected.SetActive(isSelected);
        Get<Button>()?.ComesFirst = isSelected;
    }

    /// <summary>A press on this card changes who goes along, so the keys' mark begins elsewhere.</summary>
    public void SetChangesTeam()
    {
        if (Get<Button>() is { } button) (button.Matters, button.ComesFirst) = (true, false);
    }

    /// <summary>An empty place that a hero can take.</summary>
    public void SetAddHero() => ShowEmpty(m_AddHeroBG, "row/night");

    /// <summary>A place that can be bought.</summary>
    public void SetPatrolSlotPrice(string? price)
    {
        if (string.IsNullOrEmpty(price)) return;

        ShowEmpty(m_PatrolSlot, "row/night");
        m_PatrolSlotPrice.Text = price;
    }

    public void ShowComingSoon() => ShowEmpty(txtLock.Object, "sunk/night");

    /// <summary>Marks the hero as one who has his place already.</summary>
    public void SetImgPatrol(bool placed) => m_PatrolBG.SetActive(placed);

    /// <summary>Shows how much more the patrol brings with this hero; it stands where else a lock is.</summary>
    public void UpdatePatrolBonusRate(bool isShow)
    {
        m_PatrolBonusRate.Object.SetActive(isShow && m_HeroData is not null);
        if (m_HeroData is not { } hero) return;

        m_ImgLock.SetActive(!isShow && !hero.m_IsUnlock);
        m_PatrolBonusRate.Text = $"{MathF.Round(PatrolUtils.GetBonusOf(hero) * 100)}%";
    }

    public void OnClickHeroAva()
    {
        if (m_HeroData is { } hero) m_OnClickHeroAva?.Invoke(hero);
        m_OnClickHeroItem?.Invoke(this);
    }

    static int Stars(HeroModel hero) => Math.Max(1, hero.m_Evolve);

    void Clear()
    {
        SceneObject[] parts =
        [
            levelHolder, m_UIStar.Object, shardFillBar.Object, iconLevelUp, m_PatrolBG, m_AddHeroBG, m_PatrolSlot,
            m_PatrolBonusRate.Object, txtLock.Object,
        ];
        foreach (var part in parts) part.Hide();
        MyUtils.ShowNoticeOnObject(Object, false);
    }

    void ShowPortrait(HeroModel hero, bool isLocked)
    {
        Object.Name = $"ItemHero{hero.m_NameCode}";
        SetGround($"tile/{(isLocked ? ItemRarity.Common : GameUtils.GetTrueRarity(hero.m_Rarity))}");
        avatarHeroImg.Picture = GameUtils.LoadHeroCard(hero.m_NameCode);
        avatarHeroImg.Grey = isLocked ? 1 : 0;
        txtName.Text = hero.GetName();
        m_ImgLock.SetActive(isLocked);
        m_HeroAvaHolder.Show();
    }

    void ShowEmpty(SceneObject sign, string ground)
    {
        Clear();
        SetGround(ground);
        m_HeroAvaHolder.Hide();
        sign.Show();
    }

    void SetGround(string control) => Get<Image>()?.Picture = Assets.Load<Picture>($"Controls/{control}");
}
