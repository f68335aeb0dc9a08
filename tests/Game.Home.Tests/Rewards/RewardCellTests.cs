using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class RewardCellTests : PointerTest
{
    [Theory]
    [InlineData("en")]
    [InlineData("pt")]
    public void EveryRewardOfTheTablesHasAPictureANameAndWords(string language)
    {
        LanguageUtils.SetLanguage(language);
        var configured = ConfiguredRewards().ToList();
        var bundles = DBHelper.GetList<DBGachaBox>().Select(row => GachaManager.OpenGachaBox([row])).OfType<OfferData>()
            .Concat(configured.Select(reward => reward.Clone().ConvertToOfferData()));
        List<ItemRewardData> rewards = [.. configured.Select(reward => reward.Clone())];
        rewards.AddRange(bundles.SelectMany(bundle => bundle.GetListItems()));
        rewards.AddRange(Catalogue());
        Assert.True(configured.Count > 100);

        var cell = Make<ItemReward>();
        HashSet<string> faults = [];
        foreach (var reward in rewards)
        {
            cell.SetData(reward);
            string what = $"{reward.type} {reward.e_name_code} {reward.tokenName} {reward.rarity}";
            if (!cell.IsLive || PictureOf(cell, "Icon") is null) faults.Add($"{what}: no picture");
            string name = cell.GetNameTitle();
            bool needsName = reward.type is not (RewardType.equipment_special or RewardType.pet_special or RewardType.clan_token);
            if (name.Contains('_') || (name == "" && needsName)) faults.Add($"{what}: named '{name}'");
            if (cell.GetInfo().Contains('_')) faults.Add($"{what}: explained as '{cell.GetInfo()}'");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void APrizeSaysWhoseShardsItIs()
    {
        LanguageUtils.SetLanguage("pt");
        var shards = OfflineLogic.Grant(new OfferData { shards = { ["Puppeteer"] = 3 } }, "test").data;
        new RewardShower(shards).ShowReward(showAllItem: false).Forget("Showing shards");
        Seconds(4);
        Assert.Equal("Fragmento de Herói: Pip e Trapo", PopupManager.Top?.Object.FindBelow("txtInfo")?.Get<Label>()?.Text);
    }

    [Theory]
    [InlineData(RewardType.gold, null, 250, "×250", ItemRarity.Rare)]
    [InlineData(RewardType.ruby, null, 5, "×5", ItemRarity.Legendary)]
    [InlineData(RewardType.stamina, null, 1, "∞", ItemRarity.Rare)]
    [InlineData(RewardType.stamina, null, 2, "×2", ItemRarity.Rare)]
    [InlineData(RewardType.remove_ads, null, 1, "", ItemRarity.Legendary)]
    [InlineData(RewardType.shard, "Witch", 3, "×3", ItemRarity.Rare)]
    [InlineData(RewardType.equipment, null, 2, "×2", ItemRarity.UnCommon)]
    [InlineData(RewardType.equipment, "Crossbow", 1, "", ItemRarity.UnCommon)]
    public void AReusedCellShowsOnlyItsNewReward(RewardType type, string? code, int count, string amount, ItemRarity grade)
    {
        var cell = Make<ItemReward>();
        cell.SetData(new() { type = RewardType.material, e_name_code = "weapon", count = 900, special = 1 });
        cell.CountUp();
        cell.SetData(new() { type = type, e_name_code = code, count = count, rarity = 1 });
        Seconds(1);
        Assert.Equal((amount, RewardLook.GetBgRaritySprite(grade)),
            (cell.Object.FindBelow("Amount")?.Get<Label>()?.Text, PictureOf(cell, "normalBg")));
        Assert.True(PictureOf(cell, "iconMaterial") is null && !Has(cell, "typeS"));
    }

    [Fact]
    public void ATapExplainsTheRewardUnlessItsOwnerWantsTheTap()
    {
        var cell = Make<ItemReward>();
        cell.SetData(new() { type = RewardType.chest, chestType = ChestAnimation.Gold, count = 1 });
        int taps = 0;
        cell.OnClickAction = _ => taps++;
        Click(cell);
        Assert.False(PopupTooltip.IsOpen);
        cell.OnClickAction = null;
        Click(cell);
        Assert.Equal((1, true), (taps, PopupTooltip.IsOpen));
        Assert.DoesNotContain('_', cell.GetInfo());
    }

    [Fact]
    public void ASlotKeepsACopyOfItsGearAndKnowsMergeMaterialAndEmptiness()
    {
        var slot = Make<BasicSlotItem>();
        var gear = Assert.IsType<EquipmentModel>(DBHelper.GetFakeEquipment("Crossbow", rarity: 12, level: 7));
        EquipmentModel? clicked = null;
        slot.ActionClickEquipment = model => clicked = model;
        slot.SetEquipmentModel(gear);
        gear.m_Level = 8;
        Click(slot);
        Assert.Equal((7, RewardLook.GetBgRaritySprite(ItemRarity.Mythical_2)), (clicked?.m_Level, PictureOf(slot, "imgRarity")));

        Assert.True(slot.SetConfigEquipment("merge_material_boots", 2));
        Assert.False(slot.SetConfigEquipment("NoSuchGear", 2));
        Assert.Same(GameUtils.LoadDefaultEquipmentImage(EquipmentType.weapon), PictureOf(slot, "Icon"));
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    public void ALockedHeroShowsHisShardsAndCallsWhenTheyAreEnough(int spare, bool calls)
    {
        var hero = Assert.IsType<HeroModel>(DBHelper.GetHeroByNameCode("Witch"));
        int need = DBHelper.GetHeroShardUnlock(hero.m_Rarity);
        hero.m_IsUnlock = false;
        State.shards["Witch"] = need + spare;
        var card = Make<ItemHero>();
        card.SetHeroData(hero);
        card.CheckNotice();
        Assert.Equal($"{need + spare}/{need}", card.Object.GetInChildren<ProgressBar>()?.Caption?.Text);
        Assert.Equal((calls, false, false), (Has(card, "icon_notice"), Has(card, "levelHolder"), Has(card, "m_UIStar")));
    }

    [Theory]
    [InlineData("gear", "crit_chance", 0.25f, "25%", 0.05f)]
    [InlineData("gear", "Attack", 120.456f, "120.46", 0.0803f)]
    [InlineData("weapon", "reload", 1.5f, "1.5", 0.5f)]
    public void AStatRowShowsSharesOfGearAsPercentAndFillsItsBarByTheBest(
        string type, string key, float value, string shown, float filled)
    {
        var row = Make<ItemSupport>();
        row.SetValue(new ItemSupportData(key, value, type, hero_class: 1), Color.White);
        Assert.Equal(shown, row.Object.FindBelow("txtValue")?.Get<Label>()?.Text);
        Assert.Equal(filled, row.Object.GetInChildren<ProgressBar>()?.Value ?? -1, 0.001f);
    }

    [Fact]
    public void SkinsSkillsAndMedalsShowTheirLockAndHandOverWhatWasTapped()
    {
        List<string> tapped = [];
        var (skin, skill, medal) = (Make<ItemSkin>(), Make<IconSkill>(), Make<MedalItem>());
        var look = new HeroSkin { m_HeroNameCode = "Ninja", m_NameCode = "night" };
        skin.SetSkin(look);
        look.m_NameCode = "changed";
        skill.SetSkill(new HeroSkill(HeroSkill.NameCode.Blink, 5));
        medal.SetMedal(new() { name_code = "medal_gold", isUnlocked = true });
        skin.m_OnClickSkinAva = chosen => tapped.Add(chosen.m_NameCode);
        skill.OnClickSkill = chosen => tapped.Add($"{chosen.m_NameCode}");
        medal.OnClickMedal = chosen => tapped.Add(chosen.name_code);

        foreach (var cell in (Component[])[skin, skill, medal]) cell.Get<Button>()?.Press();
        Assert.Equal(["night", "Blink", "medal_gold"], tapped);
        Assert.Equal((true, false), (skin.Object.FindBelow("m_ImgLock")?.Active, medal.Object.FindBelow("imgLock")?.Active));
    }

    [Fact]
    public void AStoneAndAPetFillTheirCellsAndLeaveThemEmptyAgain()
    {
        var (stone, pet) = (Make<AlchemySlotItem>(), Make<BasicPetItem>());
        Assert.True(stone.SetConfigAlchemyStone(DBHelper.GetList<DBAlchemyStone>()[0].name_code, rarity: 2));
        Assert.True(pet.SetConfigPet(DBHelper.GetList<DBPet>()[0].namecode, rarity: 12));
        var (perk, art) = (stone.Object.FindBelow("imgPerk")?.Get<Image>(), pet.Object.FindBelow("Icon")?.Get<Image>());
        Assert.True(perk is { Picture: not null, Grey: 1 } && art?.Picture is not null);

        stone.SetAlchemyStoneModel(null, EquipmentType.hp_alchemy_stone);
        pet.SetPetModel(null);
        Assert.Equal((null, null), (perk.Picture, art?.Picture));
    }

    [Fact]
    public void APreviewTakesABoxOrASpelledReward()
    {
        var preview = Make<GachaBoxItem>();
        preview.ShowRewardString("FirstDrop");
        Assert.Contains(preview.Object.GetAllInChildren<ItemReward>(), cell => cell.data.e_name_code == "Crossbow");
        preview.ShowRewardString("Ruby:40");
        Frames();
        Assert.Equal(40, Assert.Single(preview.Object.GetAllInChildren<ItemReward>()).data.count);
    }

    static Picture? PictureOf(Component cell, string part) => cell.Object.FindBelow(part)?.Get<Image>()?.Picture;

    static bool Has(Component cell, string part) => Assert.IsType<SceneObject>(cell.Object.FindBelow(part)).Active;

    /// <summary>The reward lists of all tables, whatever their columns are called.</summary>
    static IEnumerable<ItemRewardDataConfig> ConfiguredRewards() =>
        from table in typeof(ConfigRow).Assembly.GetTypes()
        where table.IsSubclassOf(typeof(ConfigRow)) && !table.IsAbstract
        from column in table.GetFields()
        where column.FieldType == typeof(List<ItemRewardDataConfig>)
        from row in RowsOf(table)
        from reward in column.GetValue(row) as List<ItemRewardDataConfig> ?? []
        where reward.Clone().type != RewardType.gacha_box
        select reward;

    static IEnumerable<object> RowsOf(Type table) =>
        typeof(DBHelper).GetMethod(nameof(DBHelper.GetList), 1, [])?.MakeGenericMethod(table).Invoke(null, []) as IEnumerable<object> ?? [];

    /// <summary>Everything that a random item can turn out to be, in every grade.</summary>
    static IEnumerable<ItemRewardData> Catalogue() =>
        from thing in DBHelper.GetList<DBEquipment>().Select(row => (RewardType.equipment, row.name_code))
            .Concat(DBHelper.GetList<DBAlchemyStone>().Select(row => (RewardType.alchemy_stone, row.name_code)))
            .Concat(DBHelper.GetList<DBPet>().Select(row => (RewardType.pet, name_code: row.namecode)))
        from rarity in Enumerable.Range(0, Rarities.Count)
        select new ItemRewardData { type = thing.Item1, e_name_code = thing.name_code, rarity = rarity, count = 1 };

    static T Make<T>() where T : Component =>
        Assert.IsType<T>(Template.Load(typeof(T).Name)?.Instantiate<T>(new SceneObject("Canvas").Add<Canvas>().Object));
}
