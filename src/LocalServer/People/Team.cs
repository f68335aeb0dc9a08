using System.Text.Json;

namespace Gildrun.LocalServer.People;

/// <summary>A hero, an item, a stone or a pet that somebody has; a hero's rarity is his stars.</summary>
sealed record Owned(string Name, int Level, int Rarity);

/// <summary>What somebody fights with: a step of the ladder in one style.</summary>
/// <param name="Heroes">The played one first, then the newest.</param>
/// <param name="Gear">Weapon, helmet, gloves, armor, belt, boots.</param>
sealed record Team(Owned[] Heroes, Owned[] Gear, Owned[] Stones, Owned[] Pets, IReadOnlyList<(string Name, int Level)> Talents, int Power)
{
    public Owned Hero => Heroes[0];
    public Owned Weapon => Gear[0];

    public static Team Of(Step step, int styleNumber)
    {
        var style = Ladder.Styles[styleNumber];
        string played = style.Plays.First(style.Heroes[..step.Stars.Length].Contains);
        var heroes = style.Heroes.Zip(step.Stars, Hero).Reverse();
        return new Team(
            [.. heroes.OrderByDescending(hero => hero.Name == played)],
            [.. step.Gear.Select((piece, slot) => new Owned((piece.IsSpecial ? style.Special : style.Gear)[slot], piece.Level, piece.Rarity))],
            [.. step.Stones.Zip(style.Stones, (rarity, stone) => new Owned(stone, 1, rarity))],
            [.. step.Pets.Zip(style.Pets, (pet, name) => new Owned(name, pet.Level, pet.Rarity))],
            step.Talents, step.Power[styleNumber]);

        Owned Hero(string name, int stars) => new(name, name == played ? step.HeroLevel : (step.HeroLevel + 1) / 2, stars);
    }

    /// <summary>The record that a game uploads of such a team, whose lists are JSON texts themselves.</summary>
    public JsonObject ToSnapshot(int level) => new()
    {
        ["total_power"] = Power,
        ["level"] = level,
        ["hero_bonus"] = Text(Heroes.Select(Entry)),
        ["arena_heros"] = Text([Entry(Hero)]),
        ["weapons"] = Text(Gear.Select(Entry)),
        ["alchemys"] = Text(Stones.Select(Entry)),
        ["pets"] = Text(Pets.Select(pet => new { petData = Entry(pet) })),
        ["player_upgrades"] = Text(Talents.Select(talent => new { upgrade_name = talent.Name, level = talent.Level })),
    };

    static object Entry(Owned thing) => new { name_code = thing.Name, level = thing.Level, rarity = thing.Rarity };

    static string Text(IEnumerable<object> entries) => JsonSerializer.Serialize(entries);
}
