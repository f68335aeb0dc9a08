using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Rules;

namespace Gildrun.DevTools;

/// <summary>Chooses the hero's level, talents and gear so that he has a share of what a world is made for.</summary>
public sealed class HeroFitting(int world, float strength)
{
    public const float AttackPerScale = 40, HealthPerAttack = 10, Tolerance = 0.05f;

    const float Most = 1 + Tolerance;

    readonly float m_Attack = AttackMadeFor(world) * strength;

    float Health => m_Attack * HealthPerAttack;

    static HeroModel Hero => DBHelper.GetCurrentHero()!.CalcStats();

    bool Fits => IsNear(Hero.m_Dmg, m_Attack) && IsNear(Hero.m_HP, Health);

    public static float AttackMadeFor(int world) => AttackPerScale * DBHelper.GetWorldByIndex(world)!.enemy_scale;

    /// <exception cref="UsageException">No rows give that strength.</exception>
    public void Fit()
    {
        // The first world is made for a hero without anything.
        if (Fits) return;

        // He is like a player of the world that his strength would suit, or of an earlier one if that leaves gear no room.
        int suited = Enumerable.Range(1, Milestone.LastWorld).LastOrDefault(other => AttackMadeFor(other) <= m_Attack, 1);
        var pieces = Outfit.Wear(level: 1);
        for (int like = suited; like >= 1; like--)
        {
            var milestone = Milestone.At(like);
            Train(milestone);
            var rarities = Enumerable.Range(0, Rarities.Count).OrderBy(rarity => Math.Abs(rarity - milestone.Rarity));
            if (rarities.Any(rarity => TryGear(pieces, rarity))) return;
        }

        // Between the bare hero and one in six common pieces lies he who has found only some of them.
        if (TryGear(pieces, rarity: 0) || TryFewer(pieces)) return;
        throw new UsageException($"No hero has {m_Attack:0} attack and {Health:0} health");
    }

    static bool IsNear(float value, float goal) => MathF.Abs(value - goal) <= goal * Tolerance;

    static void Train(Milestone milestone)
    {
        var hero = DBHelper.GetDBPlayerHeroById(Hero.m_PlayerHeroUId)!;
        hero.level = milestone.HeroLevel;
        DBHelper.SavePlayerHero(hero);
        DBHelper.ReplaceItems(Talents(milestone.Talents));
        UserData.SetUpgradeNumber(UserData.GetUpgradeTalentNumber());
    }

    // Where the table of prices leaves the choice to chance, the lowest talent is taken.
    static List<DBPlayerUpgrade> Talents(int bought)
    {
        var talents = DBHelper.GetUniqueUpgrades().ConvertAll(row => new DBPlayerUpgrade
        {
            uid = PlayerRow.NewUid(),
            playerUid = DBHelper.GetPlayerId(),
            upgrade_name = row.upgrade_name,
        });
        for (int number = 0; number < bought; number++)
        {
            var open = talents.FindAll(talent => DBHelper.GetUpgradeAt(talent.upgrade_name, talent.level + 1) is not null);
            string? forced = DBHelper.GetUpgradePrice(number)?.force;
            var next = open.Find(talent => talent.upgrade_name == forced) ?? open.MinBy(talent => talent.level);
            next?.level += 1;
        }
        return talents.FindAll(talent => talent.level > 0);
    }

    bool TryGear(List<DBPlayerEquipmentItem> pieces, int rarity)
    {
        foreach (var piece in pieces)
        {
            piece.rarity = rarity;
            piece.level = 1;
        }
        DBHelper.AddNewItems(pieces);
        Raise(pieces.FindAll(piece => Gives(piece, ItemStatType.atk)), () => Hero.m_Dmg - m_Attack);
        Raise(pieces.FindAll(piece => Gives(piece, ItemStatType.hp)), () => Hero.m_HP - Health);
        DBHelper.AddNewItems(pieces);
        return Fits;
    }

    /// <summary>Takes off piece by piece, from the boots up, what is too much; he keeps his weapon.</summary>
    bool TryFewer(List<DBPlayerEquipmentItem> pieces)
    {
        foreach (var piece in pieces.Skip(1).Reverse())
        {
            bool isTooMuch = Gives(piece, ItemStatType.atk) ? Hero.m_Dmg > m_Attack * Most : Hero.m_HP > Health * Most;
            if (isTooMuch) TakeOff(piece);
        }
        return Fits;
    }

    static void TakeOff(DBPlayerEquipmentItem piece)
    {
        var loadout = DBHelper.GetPlayerEquipment();
        OfflineLogic.ClearEquipment(loadout, piece.uid);
        DBHelper.AddNewItem(loadout);
    }

    static bool Gives(DBPlayerEquipmentItem piece, ItemStatType stat) =>
        DBHelper.GetEquipmentByNameCode(piece.e_name_code)?.main_stat == $"{stat}";

    /// <summary>Levels the pieces evenly, until there is no lack or their rarity allows no more.</summary>
    static void Raise(List<DBPlayerEquipmentItem> pieces, Func<float> surplus)
    {
        while (surplus() < 0 && pieces.MinBy(piece => piece.level) is { } lowest && lowest.level < EquipmentUtils.GetEquipmentMaxLevel(lowest.rarity))
            lowest.level++;
    }
}
