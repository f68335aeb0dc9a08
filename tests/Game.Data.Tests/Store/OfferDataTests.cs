/*
 * Checks how a bundle of rewards is added up, multiplied, counted and listed for display. Bundles
 * are built directly or read from JSON, passed through AddOffer and Multiple, and then compared by
 * their fields or by the entries they list. The tests share no state, and no database content is
 * set up for them.
 */
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class OfferDataTests : GameTest
{
    [Fact]
    public void EveryCounterIsSummedScaledAndShown()
    {
        // Reflection finds the int fields, so a newly added counter is tested without a change
        // here.
        var counters = Array.FindAll(typeof(OfferData).GetFields(), field => field.FieldType == typeof(int));
        var one = new OfferData();
        foreach (var counter in counters) counter.SetValue(one, 1);

        var bundle = one.Clone();
        bundle.AddOffer(one);
        bundle.Multiple(3);

        // Ordinary counters go 1 + 1 = 2, times 3 = 6. The two exceptions are bp_token, whose 3 is
        // 1 * 3 without the sum, and remove_ads, whose 2 is the sum without the scaling.
        Assert.Equal((3, 2), (bundle.bp_token, bundle.remove_ads));
        Assert.Equal(counters.Length - 2, counters.Count(counter => counter.GetValue(bundle) is 6));
        Assert.Equal(counters.Length, bundle.GetListItems().DistinctBy(entry => entry.type).Count());
    }

    [Fact]
    public void CountsStopAtTheirLimitAndScaledItemsAreItemsOfTheirOwn()
    {
        var bundle = new OfferData { gold = 2_000_000_000, shards = { ["Knight"] = 3 }, equipments = [new()] };
        bundle.AddOffer(new OfferData { gold = 2_000_000_000, shards = { ["Knight"] = 2, ["Santa"] = int.MaxValue } });
        bundle.Multiple(3);

        // Gold would reach 4,000,000,000 in the sum alone, beyond the range of int, and stops at
        // int.MaxValue instead of wrapping round. The Knight's shards go 3 + 2 = 5, times 3 = 15.
        Assert.Equal((int.MaxValue, 15, int.MaxValue), (bundle.gold, bundle.shards["Knight"], bundle.shards["Santa"]));
        Assert.Equal(3, bundle.equipments.Distinct().Count());
    }

    /// <summary>
    /// A bundle can be empty and count 1, through entries of zero, or hold a hero or bp_token and
    /// count 0. Neither answer can stand in for the other.
    /// </summary>
    [Theory]
    [InlineData("{}", 0, true)]
    [InlineData("""{"gold":0,"keys":null,"shards":{"Knight":0}}""", 1, true)]
    [InlineData("""{"shards":{"Knight":2}}""", 2, false)]
    [InlineData("""{"heroes":{"Knight":1}}""", 0, false)]
    [InlineData("""{"bp_token":5}""", 0, false)]
    public void EmptinessIsNotTheSameAsCountingNothing(string text, int count, bool empty)
    {
        var bundle = OfferData.FromString(text);
        Assert.Equal((count, empty), (bundle.CountItems(), bundle.IsEmpty()));
    }

    /// <summary>
    /// Three plain items and one special give 3 and 1 when grouped. An empty name groups them in
    /// both modes, a missing one just for show, and a named item keeps its own cell.
    /// </summary>
    [Theory]
    [InlineData("", false, new[] { 3, 1 })]
    [InlineData(null, true, new[] { 3, 1 })]
    [InlineData(null, false, new[] { 1, 1, 1, 1 })]
    [InlineData("Crossbow", true, new[] { 1, 1, 1, 1 })]
    public void RandomItemsOfOneGradeShareACell(string? name, bool forShow, int[] counts)
    {
        int[] specials = [0, 1, 0, 0];
        var bundle = new OfferData();
        bundle.equipments.AddRange(specials.Select(special => new EquipmentItem { e_name_code = name, special = special }));

        Assert.Equal(counts, bundle.GetListItemRewardData(forShow).Select(entry => entry.count));
    }

    [Fact]
    public void EntriesComeInTheOrderOfTheRewardScreen()
    {
        var bundle = new OfferData { gold = 1, rune = 1, keys = { ["gold"] = 1 }, heroes = { ["Santa"] = 1 }, shards = { ["Santa"] = 4 } };
        var entries = bundle.GetListItems();

        Assert.Equal("shard hero rune gold key", string.Join(' ', entries.Select(entry => entry.type)));
        Assert.Equal("shard_Santa", entries[0].display_name_code);
        Assert.True(entries[0].rarity > 0);
    }
}
