/*
 * Draws one pet and keeps the card current while it is enabled. Show checks that the pet still
 * exists and passes it to Load, which works out the stats, fills the labels and ends in
 * ShowLevels. ShowLevels builds the offer to raise the pet, with its prices and actions, and runs
 * again when the shop or the player's money changes. After a raise, TellOfLevel posts
 * EVENT_RELOAD_PET, which this card observes too, so Reload fetches the stored pet and draws it
 * all again.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Rules;

namespace Gildrun.Meta.Pets;

/// <summary>All that there is to know of a pet: grade, level, stats, skill and perks. It feeds the pet by itself.</summary>
[Requires(typeof(LevelButtons))]
public sealed class PetCard : Component
{
    /// <summary>
    /// These redraw only the level offer, its prices and the gains; the pet itself is fetched again
    /// on EVENT_RELOAD_PET.
    /// </summary>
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
    [Child] Label txtUpgradeRequire = null!;
    [Child] Label txtRubyRequire = null!;
    [Child] Label txtMaterial = null!;
    [Child] Label txtEvolveMaterial = null!;

    public PetModel Pet { get; private set; } = new();

    LevelButtons Levels => field ??= Object.GetOrAdd<LevelButtons>();

    /// <summary>Looking at a pet takes its "new" mark. Answers whether it is still there.</summary>
    public bool Show(PetModel pet)
    {
        // A caller may hold the model of a pet that is gone. The card then keeps what it showed,
        // and no mark is touched.
        if (DBHelper.GetPlayerPetByUID(pet.m_Uid) is null) return false;

        Novelty.NoteSeen([pet.m_Uid]);
        Load(pet);
        return true;
    }

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, ShowLevels);
        Messages.Observe(this, GameEvent.EVENT_RELOAD_PET, Reload);
    }

    /// <summary>
    /// A disabled card hears of no change, and enabling it draws nothing, so Show has to be called
    /// to bring it up to date.
    /// </summary>
    protected override void OnDisable() => Messages.Remove(this);

    void Load(PetModel pet)
    {
        // Falls back to the given model when no stats can be worked out. What follows reads Pet
        // and not the argument, so labels and level offer describe the same model.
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
        ShowLevels();
    }

    void ShowLevels()
    {
        // The actions below capture these locals, so a raise applies to the pet whose prices were
        // shown, even if Pet has been replaced since.
        var (gameData, pet) = (DBHelper.CurrentGameData, Pet);
        var price = DBHelper.GetPetUpgradeByLevel(pet.m_Level);
        var check = PetUtils.GetUpgradeValue(gameData, pet, price);
        // One level is priced from the row for the current level, all levels together from the
        // sums in check.
        var offer = new LevelOffer(pet.m_Level, check)
        {
            ForOne = [Amber(price.evolve_material), Price.Gold(price.gold), Price.Ruby(price.ruby), Biscuits(price.material)],
            ForAll =
            [
                Price.Gold(check.max_need_gold), Price.Ruby(check.max_need_ruby),
                Biscuits(check.max_need_material), Amber(check.max_need_speical_material),
            ],
            RaiseByOne = () => OfflineLogic.DoUpgradePet(check, pet),
            RaiseByAll = () => OfflineLogic.DoUpgradeMaxPet(check, pet),
            StaysWeaker = () => PetUtils.StaysWeaker(pet, check.maxlevelup),
            WeakerQuestion = "Pet/raise_weaker",
            Raised = TellOfLevel,
        };
        Levels.Show(offer);
        ShowPrice(txtUpgradeRequire, gameData.gold, price.gold);
        ShowPrice(txtRubyRequire, gameData.ruby, price.ruby);
        ShowPrice(txtMaterial, check.current_material, check.need_material);
        ShowPrice(txtEvolveMaterial, check.current_special_material, check.need_special_material);
        // At the top there is no next level to compare with, and null hides the gains.
        ShowGains(offer.IsAtTop ? null : pet.CalcNextStat());

        static Price Biscuits(int amount) => Price.Of(RewardType.pet_material, amount);
        static Price Amber(int amount) => Price.Of(RewardType.pet_evolve_material, amount);
    }

    // What the next level adds, under what it is added to.
    void ShowGains(PetModel? next)
    {
        txtATKGain.SetActive(next is not null);
        txtHPGain.SetActive(next is not null);
        if (next is null) return;

        txtATKGain.Text = NumberHelper.StatGain(Pet.m_ATK, next.m_ATK);
        txtHPGain.Text = NumberHelper.StatGain(Pet.m_HP, next.m_HP);
    }

    static void ShowPrice(Label label, long held, int needed)
    {
        // A need of 0 hides the label, so a level that costs no rubies shows no ruby price.
        label.Object.SetActive(needed > 0);
        label.Text = AbbrevationUtils.HeldOf(held, needed);
    }

    /// <summary>
    /// Looks the pet up by its uid, because the model held here keeps its old level after a raise.
    /// If the pet is gone, the card stays as it was.
    /// </summary>
    void Reload()
    {
        if (DBHelper.GetPetModelByUid(Pet.m_Uid) is { } stored) Load(stored);
    }

    void TellOfLevel()
    {
        // The uid tells other observers which pet has changed. This card ignores it and reloads
        // its own pet on every such message.
        Messages.Post(GameEvent.EVENT_RELOAD_PET, table: new Dictionary<string, object?> { ["uid"] = Pet.m_Uid });
        PetHelper.LogChange("level_up", Pet);
    }
}
