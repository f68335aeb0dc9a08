/*
 * Checks that text and numbers from another player's game are cut down to what the local tables
 * allow. The GameUtils readers parse the text, drop entries with unknown names, clamp levels and
 * rarities and limit how many items are kept. Broken input must give an empty list or 0 and not an
 * exception, so callers can use the result directly.
 */
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>What another player's game has written may be anything.</summary>
public sealed class RivalSnapshotTests : PlayerTest
{
    /// <summary>The heroes that are read, each with his level and his evolve step.</summary>
    [Theory]
    [InlineData(null, "")]
    [InlineData("", "")]
    [InlineData("null", "")]
    [InlineData("{}", "")]
    [InlineData("[{\"name_code\":", "")]
    [InlineData("""[null,{},{"name_code":null},{"name_code":"../../Knight"},{"name_code":7}]""", "")]
    [InlineData("""[{"name_code":"Knight","level":3,"rarity":2}]""", "Knight 3 2")]
    [InlineData("""[{"name_code":"Knight","level":-5,"rarity":-1}]""", "Knight 1 0")]
    [InlineData("""[{"name_code":"Knight","level":2000000000,"rarity":99}]""", "Knight MOST 5")]
    [InlineData("""[{"name_code":"Knight","level":2},{"name_code":"Knight","level":9},{"name_code":"Nobody"}]""", "Knight 2 0")]
    public void HeroesAreKnownAndNoStrongerThanTheTables(string? text, string read)
    {
        // The highest level is one above the last upgrade row. Levels are clamped between 1 and
        // this, evolve steps between 0 and 5, and of two entries for the same hero the first wins,
        // so Knight stays at 2 and not 9.
        int most = DBHelper.GetList<DBHeroUpgrade>().Max(row => row.level) + 1;
        var heroes = GameUtils.GetListPlayerHeroFromString(text);
        Assert.Equal(read.Replace("MOST", $"{most}"), string.Join(", ", heroes.Select(hero => $"{hero.hero_name_code} {hero.level} {hero.evolve}")));
    }

    [Fact]
    public void ALoadoutHasNoMoreThanOnePlayerCanWear()
    {
        string Many(string entry, int count = 40) => $"[{string.Join(',', Enumerable.Repeat(entry, count))}]";
        string Each<T>(IEnumerable<T> rows, Func<T, string> name) =>
            $"[{string.Join(',', rows.Select(row => $$"""{"name_code":"{{name(row)}}","level":999,"rarity":999}"""))}]";

        // The list names the whole equipment table, but only one item of a type may remain.
        var gear = GameUtils.GetListEquipmentFromEquipString(Each(DBHelper.GetListEquipment(), row => row.name_code));
        Assert.Equal(gear.Count, gear.Select(item => item.m_Type).Distinct().Count());
        Assert.All(gear, item => Assert.Equal((int)ItemRarity.Exalted, item.m_Rarity));
        Assert.InRange(gear.Max(item => item.m_Level), 1, 200);

        var stones = GameUtils.GetListAlchemyStoneFromEquipString(Each(DBHelper.GetListAlchemyStones(), row => row.name_code));
        Assert.InRange(stones.Count, 1, 6);
        Assert.Equal(stones.Count, stones.Select(stone => stone.m_NameCode).Distinct().Count());

        string kitten = DBHelper.GetList<DBPet>()[0].namecode;
        var pets = GameUtils.GetListPetFromEquipString(Many(
            $$$"""{"petData":{"name_code":"{{{kitten}}}","level":999,"rarity":-4},"petTrait":{"0":"../trait","99":"ATK"}}"""));
        // Forty copies of one pet shrink to three: unlike heroes, pets may repeat, and only their
        // number is limited.
        Assert.Equal(3, pets.Count);
        // Both trait entries are dropped, yet the dictionary itself must exist, since a null one
        // would give a null count and fail here.
        Assert.All(pets, pet => Assert.Equal((0, 0), (pet.petData.rarity, pet.petTrait?.Count)));
        Assert.Empty(GameUtils.GetListPetFromEquipString(Many("""{"petData":null}""")));
        Assert.Empty(GameUtils.GetListPetFromEquipString(Many("""{"petData":{"name_code":"../../pet"}}""")));

        // The talent with the highest table level is sent twice with 100000; one entry remains,
        // clamped to that level.
        var talent = DBHelper.GetList<DBUpgrade>().MaxBy(row => row.level)!;
        string row = $$"""{"upgrade_name":"{{talent.upgrade_name}}","level":100000}""";
        var talents = GameUtils.GetListDBPlayerUpgradesFromString($$"""[{{row}},{{row}},{"upgrade_name":"nothing","level":1},{"level":2}]""");
        Assert.Equal(talent.level, Assert.Single(talents).level);
    }

    [Theory]
    [InlineData(float.NaN, 0)]
    [InlineData(float.PositiveInfinity, 0)]
    [InlineData(-5, 0)]
    [InlineData(1200.5f, 1200.5f)]
    public void PowerIsANumber(float power, float read) => Assert.Equal(read, GameUtils.GetPowerOfOutsider(power));
}
