using System.Globalization;

namespace Gildrun.Data;

// A floor of the digging board has to hold all that is asked for, and its gates have to pay.
sealed partial class TableRules
{
    /// <summary>The finds of every floor: the most pickaxes, TNT, training material, a ruby and the gate.</summary>
    const int FixedGraves = 3 + 1 + 10 + 1 + 1;

    void CheckGraveyard()
    {
        foreach (var (place, game) in source.Of<DBMiniEventConfig>())
        {
            if (game.mini_event_name_code != "mini_event_graveyard") continue;

            int enemies = Tuned("cf_graveyard_enemy_max", 4);
            int swords = Math.Max(Tuned("cf_graveyard_sword_max", 1), Tuned("cf_graveyard_first_sword_max", 1));
            int cells = CastleGraveyardData.Side * CastleGraveyardData.Side;
            if (enemies + swords + FixedGraves > cells)
                source.Refuse(place, $"A floor of the digging board has {cells} cells, too few for {enemies} enemies and {swords} swords");
            if (Tuned("cf_graveyard_enemy_min", 4) < 1 || Tuned("cf_graveyard_first_sword_min", 1) < 1)
                source.Refuse(place, "The first floor of the digging board needs a sword and an enemy");
            if (!source.Of<DBGraveyardReward>().Any(reward => reward.Row is { category: "Graveyard_Gate_Rewards", rewards.Count: > 0 }))
                source.Refuse(place, "No \"Graveyard_Gate_Rewards\" pay for a floor of the digging board");
        }
    }

    int Tuned(string name, int usual) =>
        source.Of<DBGameConfig>().Where(tuned => tuned.Row.name == name).Select(tuned => tuned.Row.value).FirstOrDefault() is { } text
        && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value
            : usual;
}
