/*
 * Tests the pools from which Santa's presents draw their content, from the configured lists down
 * to what is paid at the end of a run. Some tests draw from a pool directly, others break boxes
 * and look at the drops on the field. The limits on rubies and equipment are counted in RunData,
 * which has to carry them over a saved and resumed run.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Skills;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Tests;

/// <summary>What Santa's presents leave, and how much of it a run may have.</summary>
public sealed class GiftPoolTests : SkillTest
{
    static readonly Vector2 s_Aside = new(0, 4);

    static HashSet<ItemDropController> Drops => Scene.m_ListItemDrops;

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void EveryLevelHasBombsAndFullPilesAndTheLastOneItems(int level, bool items)
    {
        var pool = new GiftPool(DBHelper.GetConfigString($"santa_gift_item_pool_lv{level}"));
        // So many draws make it all but certain that rare entries turn up too.
        var drawn = Enumerable.Range(0, 2000).Select(_ => pool.GetBoxItem()).ToList();
        BoxItem?[] always = [null, BoxItem.Gold2, BoxItem.Magnet, BoxItem.Meat, BoxItem.Bomb, BoxItem.Ruby];
        // The drawn kinds are sorted, with null first, so the expected list must keep the order of
        // the enum.
        Assert.Equal(items ? [.. always, BoxItem.ItemReward] : always, drawn.Select(gift => gift?.itemDrop).Distinct().Order());
        Assert.True(drawn.First(gift => gift?.itemDrop == BoxItem.Gold2)?.min >= RunData.m_PileOfGoldValue);
    }

    [Theory]
    [InlineData("Nonsense", GameMode.StoryMode, ItemDropType.Gold)]
    [InlineData("Meat", GameMode.StoryMode, ItemDropType.Meat)]
    [InlineData("Magnet", GameMode.Challenge, ItemDropType.Magnet)]
    [InlineData("Magnet", GameMode.ClanBattle_Boss, ItemDropType.Meat)]
    [InlineData("Gold3", GameMode.ClanBattle_Boss, null)]
    [InlineData("Ruby", GameMode.Challenge, null)]
    [InlineData("Bomb", GameMode.Arena, null)]
    public void AModeSaysWhatMayDrop(string type, GameMode mode, ItemDropType? dropped)
    {
        RunData.GoOnAs(mode);
        Open(type, times: 1);
        // Null stands for no drop at all, and more than one drop would make SingleOrDefault throw.
        Assert.Equal(dropped, Drops.SingleOrDefault()?.m_ItemDropType);
    }

    [Fact]
    public void ThePresentsOfTheSkillLeaveWhatItsLevelHolds()
    {
        var skill = Give(PerkType.SurprisePresent, 3);
        // Calling UseSkill directly gets round the cooldown.
        for (int present = 0; present < 20; present++) skill.UseSkill();
        Hero.Position = s_Aside;
        PlayUntil(() => InFlight<BombGift>().Count == 0);
        Assert.InRange(Drops.Count, 10, 21);
    }

    [Fact]
    public void TheCapsHoldOverAResumeAndTheResultPaysWhatWasPickedUp()
    {
        long rubies = Data.ruby;
        int pieces = Pieces() + Some(GachaManager.OpenGachaBox("FirstDrop")).equipments.Count;
        Open("Ruby", times: 2);
        Open("ItemReward", times: 2);
        PickUpAll();

        RunData.SaveMission(isClearData: false, timePlayed: 1);
        KillAndStart();
        Begin(waves: false);
        Open("Ruby", times: 9);
        Open("ItemReward", times: 9);
        // Each ruby drop is 30, and the limit of 100 is checked before a drop, not after. Two
        // before the resume make 60, two more make 90 and 120, and then it stops. Equipment goes
        // from 2 to 5, so five new drops lie on the field.
        Assert.Equal((120, 5), (RunData.santaRubyDropped, RunData.santaEquipmentDropped));
        Assert.Equal(2 + 3, Drops.Count);

        PickUpAll();
        Scene.DoMissionFail();
        PlayUntil(() => Data.ruby != rubies);
        Assert.Equal((rubies + 120, pieces + 5), (Data.ruby, Pieces()));
    }

    static int Pieces() => DBService.getInstance().GetList<DBPlayerEquipmentItem>().Count;

    void PickUpAll()
    {
        PlayUntil(() => Drops.All(drop => drop.IS_ACTIVE));
        // Works on a copy, since collecting may take the drop out of the set while it is being
        // walked through.
        Drops.ToList().ForEach(drop => drop.DoCollected());
    }

    static void Open(string type, int times)
    {
        GameConfigManager.getInstance().CF_SANTA_MAX_RUBY = 100;
        GameConfigManager.getInstance().CF_SANTA_MAX_EQUIPMENT = 5;
        // A single entry with equal min and max leaves nothing to chance, neither the kind nor the
        // amount.
        var pool = new GiftPool($$"""[{"itemType": "{{type}}", "tag": "SantaGift", "min": 30, "max": 30, "rate": 100}]""");
        for (int time = 0; time < times; time++) pool.OnBoxDestroyed(s_Aside);
    }
}
