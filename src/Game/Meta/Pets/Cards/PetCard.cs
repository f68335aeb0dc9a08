using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>All that there is to know of a pet: grade, level, stats, skill and perks. It feeds the pet by itself.</summary>
public sealed class PetCard : Component
{
    const string AdPlace = "free_ad_upgrade_pet";

    static readonly string[] s_Changes =
        [GameEvent.EVENT_SHOP_CLOSE, GameEvent.EVENT_BUY_MORE_GOLD, GameEvent.EVENT_SHOP_UPDATE_ITEM, GameEvent.UPDATE_MONEY];

    [Child] PetPreview m_Preview = null!;
    [Child] Image m_Glow = null!;
    [Child] Label txtRarity = null!;
    [Child] Label txtLevel = null!;
    [Child] Label txtATK = null!;
    [Child] Label txtHP = null!;
    [Child] Label txtATKGain = null!;
    [Child] Label txtHPGain = null!;
    [Child] Image imgPetSkill = null!;
    [Child] Label txtSkillDesc = null!;
    [Child] Layout statHolder = null!;
    [Child] SceneObject m_Prices = null!;
    [Child] Label txtUpgradeRequire = null!;
    [Child] Label txtRubyRequire = null!;
    [Child] Label txtMaterial = null!;
    [Child] Label txtEvolveMaterial = null!;
    [Child] SceneObject m_LbIsMaxLevel = null!;
    [Child] SceneObject btnUpgrade = null!;
    [Child] SceneObject btnMaxlevel = null!;
    [Child] SceneObject btnFreeAdUpgrade = null!;
    [Child] PriceLine m_MaxPrice = null!;
    [Child] LogoAnim m_LevelUpAnim = null!;

    UpgradeEquipmentRequire m_UpgradeCheck = new();
    bool m_AwaitsAd;

    /// <summary>Told when the pet has another level.</summary>
    public event Action? Fed;

    public PetModel Pet { get; private set; } = new();

    DBPetUpgrade LevelPrice => DBHelper.GetPetUpgradeByLevel(Pet.m_Level);

    /// <summary>Looking at a pet takes its "new" mark. Answers whether it is still there.</summary>
    public bool Show(PetModel pet)
    {
        if (DBHelper.GetPlayerPetByUID(pet.m_Uid) is null) return false;

        Novelty.NoteSeen([pet.m_Uid]);
        m_LevelUpAnim.Object.Hide();
        Load(pet);
        return true;
    }

    public void ClickUpgrade()
    {
        if (m_UpgradeCheck.error_code == ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD) OfferGoldUtils.CheckValidOfferGold(m_UpgradeCheck.gold_need);
        if (m_UpgradeCheck.can_upgrade) ShowFed(OfflineLogic.DoUpgradePet(m_UpgradeCheck, Pet));
        else TellWhyNot();
    }

    public void ClickUpgradeMax()
    {
        if (!m_UpgradeCheck.can_upgrade) TellWhyNot();
        else if (PetUtils.StaysWeaker(Pet, m_UpgradeCheck.maxlevelup)) FeedWeaker().Forget("Feeding a weaker pet");
        else ShowFed(OfflineLogic.DoUpgradeMaxPet(m_UpgradeCheck, Pet));
    }

    public void ClickFreeAdUpgrade()
    {
        if (m_AwaitsAd || !m_UpgradeCheck.can_free_ad_upgrade) return;

        var (offer, pet) = (m_UpgradeCheck, Pet);
        m_AwaitsAd = true;
        QLAdUtils.ShowRewardedVideo(AdPlace, earned =>
        {
            m_AwaitsAd = false;
            if (earned) ShowFed(OfflineLogic.DoUpgradePet(offer, pet));
        });
    }

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, SetUpgradeValue);
        Messages.Observe(this, GameEvent.EVENT_RELOAD_PET, () => ReloadPet(Pet.m_Uid));
    }

    protected override void OnDisable() => Messages.Remove(this);

    async Task FeedWeaker()
    {
        var (check, pet) = (m_UpgradeCheck, Pet);
        bool isMeant = await Farewell.AskToSpendAsync(
            Texts.Of("Pet/raise_weaker", pet.m_Level + check.maxlevelup), Texts.Of("Pet/feed"),
            ("Currency/gold", check.max_need_gold), ("Currency/ruby", check.max_need_ruby),
            ("Currency/pet_material", check.max_need_material), ("Currency/pet_evolve_material", check.max_need_speical_material));
        if (isMeant && IsLive && ReferenceEquals(pet, Pet)) ShowFed(OfflineLogic.DoUpgradeMaxPet(check, pet));
    }

    void Load(PetModel pet)
    {
        Pet = pet.CalcStat() ?? pet;
        var rarity = (ItemRarity)Pet.m_Rarity;
        m_Preview.SetPet(Pet);
        m_Glow.Color = GameUtils.GetColorOfQuality(Pet.m_Rarity);
        txtRarity.Text = Texts.Of($"ItemRarity/{rarity}").ToUpperInvariant();
        txtLevel.Text = $"{Texts.Of("Hero/level")}: {Pet.m_Level}/{PetUtils.GetPetMaxLevel(Pet.m_Rarity)}";
        txtATK.Text = NumberHelper.Stat(Pet.m_ATK);
        txtHP.Text = NumberHelper.Stat(Pet.m_HP);
        imgPetSkill.Load($"Images/Pet/PetSkillIcon/{Pet.m_Namecode}_skill");
        txtSkillDesc.Term = $"Pet/{Pet.m_Namecode}_skill_desc";
        EquipmentPerkItem.ShowAll(statHolder, Pet.m_ListPerks, Pet.m_Rarity, ItemRarity.Mythical);
        SetUpgradeValue();
        ShowGains();
    }

    // What the next level adds, under what it is added to.
    void ShowGains()
    {
        var next = m_UpgradeCheck.error_code == UpgradeEquipmentRequire.AtMaxLevel ? null : Pet.CalcNextStat();
        txtATKGain.SetActive(next is not null);
        txtHPGain.SetActive(next is not null);
        if (next is null) return;

        txtATKGain.Text = NumberHelper.StatGain(Pet.m_ATK, next.m_ATK);
        txtHPGain.Text = NumberHelper.StatGain(Pet.m_HP, next.m_HP);
    }

    void SetUpgradeValue()
    {
        var gameData = DBHelper.CurrentGameData;
        var price = LevelPrice;
        var check = m_UpgradeCheck = PetUtils.GetUpgradeValue(gameData, Pet, price);
        bool canGrow = check.error_code != UpgradeEquipmentRequire.AtMaxLevel;
        ShowPrice(txtUpgradeRequire, gameData.gold, price.gold);
        ShowPrice(txtRubyRequire, gameData.ruby, price.ruby);
        ShowPrice(txtMaterial, check.current_material, check.need_material);
        ShowPrice(txtEvolveMaterial, check.current_special_material, check.need_special_material);
        m_Prices.SetActive(canGrow);
        m_LbIsMaxLevel.SetActive(!canGrow);
        btnUpgrade.SetActive(canGrow && !check.can_free_ad_upgrade);
        btnFreeAdUpgrade.SetActive(check.can_free_ad_upgrade);
        btnMaxlevel.SetActive(canGrow);
        m_MaxPrice.Object.SetActive(check.maxlevelup > 0);
        m_MaxPrice.Show(
            Texts.Of("Equipment/upgrade_all_to", Pet.m_Level + check.maxlevelup), (txtUpgradeRequire.Icon, check.max_need_gold),
            (txtRubyRequire.Icon, check.max_need_ruby), (txtMaterial.Icon, check.max_need_material),
            (txtEvolveMaterial.Icon, check.max_need_speical_material));
    }

    static void ShowPrice(Label label, long held, int needed)
    {
        label.Object.SetActive(needed > 0);
        label.Text = AbbrevationUtils.HeldOf(held, needed);
    }

    void TellWhyNot()
    {
        var price = LevelPrice;
        switch (m_UpgradeCheck.error_code)
        {
            case ErrorCode.RUBY_NOT_ENOUGH: Shortage.Show(Price.Ruby(price.ruby), Refresh); break;
            case ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD: Shortage.Show(Price.Gold(price.gold), Refresh); break;
            case ErrorCode.PET_NOT_ENOUGH_EVOLVE_MATERIAL:
                Shortage.Show(Price.Of(RewardType.pet_evolve_material, price.evolve_material), Refresh);
                break;
            case ErrorCode.PET_NOT_ENOUGH_MATERIAL: Shortage.Show(Price.Of(RewardType.pet_material, price.material), Refresh); break;
            default: Toast.Show(ErrorMgr.getErrorCodeString(m_UpgradeCheck.error_code)); break;
        }
    }

    void Refresh()
    {
        if (IsLive) SetUpgradeValue();
    }

    void ShowFed(BaseResponse answer)
    {
        string uid = Pet.m_Uid;
        ReloadPet(uid);
        Claiming.Show(answer, changed: () => Celebrate(uid)).Forget("Feeding a pet");
    }

    void ReloadPet(string uid)
    {
        if (IsLive && DBHelper.GetPetModelByUid(uid) is { } stored) Load(stored);
    }

    void Celebrate(string uid)
    {
        Messages.Post(GameEvent.EVENT_RELOAD_PET, table: new Dictionary<string, object?> { ["uid"] = uid });
        PetHelper.LogChange("level_up", Pet);
        if (!IsLive) return;

        SoundConfig.getInstance().PlaySoundUpgradeEquipment();
        m_LevelUpAnim.Object.Show();
        m_LevelUpAnim.ShowAnim("Upgrade_Hero", null);
        Fed?.Invoke();
    }
}
