/*
 * Checks that pictures, maps and battle templates are found by name, and what comes back when one
 * is missing. Pictures and maps are asked for through GameUtils and judged by their name or path.
 * Battle templates are loaded through GamePrefabManager, and TrashMan is then asked for their
 * bins. Dummy is an enemy kind with a bullet and an effect of its own, which shows that loading a
 * kind also pools what it spawns.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class ResourceTests : GameTest
{
    static GamePrefabManager Prefabs => GamePrefabManager.getInstance();

    [Fact]
    public void PicturesFollowRarityAndFallBack()
    {
        Assert.EndsWith("Weapon/Crossbow_2", GameUtils.LoadWeaponImage("Crossbow", upperRarity: true)?.Name);
        // With specialWeapon set the plain picture is used, although upperRarity is true.
        Assert.EndsWith("Weapon/Crossbow", GameUtils.LoadWeaponSprite("Crossbow", false, upperRarity: true, specialWeapon: true)?.Name);
        // An unknown weapon gets the gear picture here, while upperRarity: false in the next line
        // gives null.
        Assert.EndsWith("Gear/Crossbow", GameUtils.LoadWeaponImage("NoSuchWeapon")?.Name);
        Assert.Null(GameUtils.LoadWeaponImage("NoSuchWeapon", upperRarity: false));
        // Stones share pictures between rarities: Epic_2 takes the one for Epic, and Exalted the
        // one for Mythical.
        Assert.EndsWith("_Epic", GameUtils.LoadAlchemyStoneImage("ArrowStone", ItemRarity.Epic_2)?.Name);
        Assert.EndsWith("_Mythical", Await(GameUtils.LoadAlchemyStoneImageAsync("ArrowStone", ItemRarity.Exalted))?.Name);
        Assert.All(Enum.GetValues<ItemRarity>(), rarity => Assert.NotNull(GameUtils.LoadImageItemByRarity(rarity)));
        Assert.NotNull(GameUtils.LoadHeroSkeletonDataAsset("Knight"));
    }

    [Fact]
    public void EveryKindOfMapIsFound()
    {
        Assert.All(Enumerable.Range(1, Constants.MAX_WORLD), world => Assert.NotNull(GameUtils.LoadMapStory(world)));
        Assert.All(
            [GameUtils.LoadMapGoldRush(1), GameUtils.LoadMapDailyChallenge(1), GameUtils.LoadMapEndless(1), GameUtils.LoadMapBossRaid()],
            Assert.NotNull);
        // Defense has a map folder of its own, while Standard and BossSlayer share the event's
        // plain one.
        Assert.Contains("Tidefest_Defense/", GameUtils.LoadMapEventSpin("Tidefest", 1, PlayType.Defense)?.Path);
        Assert.Contains("Tidefest/", GameUtils.LoadMapEventSpin("Tidefest", 1, PlayType.Standard)?.Path);
        Assert.Contains("Tidefest/", GameUtils.LoadMapsEventSpin("Tidefest", PlayType.BossSlayer)?[0].Path);
        // Worlds count from 1, so 0 has no map.
        Assert.Null(GameUtils.LoadMapStory(0));
    }

    [Fact]
    public void EveryFixedTemplateOfABattleIsThereAndPooled()
    {
        Prefabs.LoadPrefabs();
        Prefabs.LoadFXSleep();
        Prefabs.LoadFXBlind();

        // The properties are found by reflection, so a new Template property is checked without a
        // change here, but the loads above have to fill it.
        Assert.All(
            typeof(GamePrefabManager).GetProperties().Where(property => property.PropertyType == typeof(Template)),
            property => Assert.NotNull(TrashMan.recycleBinFor((Template?)property.GetValue(Prefabs))));
        Assert.All(Enum.GetValues<DamEffect>().Except([DamEffect.None]), effect => Assert.NotNull(Prefabs.GetPrefabDamFX(effect)));
        Assert.All(
            Enum.GetValues<AlignmentStatus>().Except([AlignmentStatus.None]),
            status => Assert.NotNull(Prefabs.GetAlignmentDmgIcon(status)));
    }

    [Fact]
    public void AnOfferShowsItsOwnIconAndWithoutABannerTheUsualOne()
    {
        var target = new SceneObject("Offer");
        var image = target.Add<Image>();
        var offer = DBHelper.GetListShopItemsByCategory(ShopCategory.HomeOffers)[0];

        GameUtils.LoadHomeOfferIcon(target, offer);
        Assert.EndsWith($"/ic_{offer.name_code}", image.Picture?.Name);

        // The image still shows the first icon at this point, so the second assertion proves that
        // the fallback really replaced it.
        GameUtils.LoadHomeOfferItemBG(target, new DBShopItem { name_code = "NoSuchOffer" });
        Assert.EndsWith("/chapter_banner_green", image.Picture?.Name);
    }

    [Fact]
    public void AnEnemyKindIsPooledOnceAndPoolsWhatItSpawns()
    {
        Template.Define("Prefabs/Gameplay/Characters/Enemy/act1_orc1_dummy", """<Enemy type="Dummy" figure="act1_orc1"/>""");
        var orc = Prefabs.GetPrefabEnemy(EnemyNameCode.act1_orc1, BossNameCode.None, "dummy");
        // Asking for the enemy's template has already made its bin and filled it with the
        // configured number of copies.
        var bin = TrashMan.recycleBinFor(orc);
        Assert.Equal(GameConfigManager.getInstance().CF_ENEMY_INIT_NUM, bin?.WaitingCount);

        Prefabs.ClearPrefabEnemy();
        // Clearing forgets the template but leaves its bin in TrashMan. The next request has to
        // find that same bin and not make a second one.
        Assert.Null(Prefabs.FindPrefabEnemy("act1_orc1", "dummy"));
        Assert.Same(bin, TrashMan.recycleBinFor(Prefabs.GetPrefabEnemy(EnemyNameCode.act1_orc1, BossNameCode.None, "dummy")));

        Prefabs.LoadAllPrefabs();
        // Both templates are defined in Dummy.LoadPrefabs alone, so these bins prove that it ran.
        // The effect is never requested by name; it is pooled because the bullet refers to it.
        Assert.Equal(50, TrashMan.recycleBinFor("e_bullet_dummy")?.WaitingCount);
        Assert.Equal(50, TrashMan.recycleBinFor("DummyDust")?.WaitingCount);
    }

    public sealed class Dummy : EnemyController
    {
        public override void LoadPrefabs()
        {
            Template.Define("Tests/DummyDust", "<Object/>");
            Template.Define("Prefabs/Gameplay/Characters/Enemy/EnemyBullet/e_bullet_dummy",
                """<E_BulletController ImpactEffect="DummyDust"/>""");
            // No bullet is called "missing", so the template has to be found by the name code:
            // "dummy" leads to e_bullet_dummy.
            Prefabs.GetPrefabEnemyBullet(new EnemyGunModel { m_BulletPrefab = "missing", m_NameCode = "dummy" });
        }
    }
}
